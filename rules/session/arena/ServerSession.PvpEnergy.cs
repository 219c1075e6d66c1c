using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Restores the energy for arena battles: over time, for gems or for an ad.
public partial class ServerSession
{
    private IResourceHolder PvpEnergyBar => modelPlayer.ResourcesHolder.Resources[ResourceEnum.ArenaInterst];

    [RemotingMethod(nameof(Calls.UpdatePvPEnergy))]
    public void UpdatePvPEnergy()
    {
        if (!modelPlayer.PvpEnergy.TryShift(TimerInterval.ClientTolerance, out int intervals)) return;

        float added = (float)intervals * stuff.GlobalVariables.Arena.ArenaAttentionAmount;
        if (added >= 1) Send(Pushes.UpdatePvPEnergyResult, new Msg.UpdatePvPEnergyResponce(added, AddPvpEnergy(added, force: false)));
    }

    [RemotingMethod(nameof(Calls.PurchasePvPEnergy))]
    public void PurchasePvPEnergy()
    {
        int cost = stuff.GlobalVariables.Arena.ArenaAttentionCapCost;
        Price price = PriceFactory.Create(CurrencyEnum.Hard, cost);
        if (!wallet.CanPay(price)) throw new InvalidOperationException($"Can not pay {price} for ArenaInterst tickets");

        wallet.Pay(price, "ArenaInterst");
        int added = PvpEnergyBar.Capacity;
        Send(Pushes.PurchasePvPEnergyResponse, new Msg.PurchasePvPEnergyResponce(added, AddPvpEnergy(added, force: true), cost));
    }

    [RemotingMethod(nameof(Calls.GetArenaTicketsForAds))]
    public Msg.AdCooldownResponse GetArenaTicketsForAds()
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetArenaTiketsRefill();
        if (!placement.IsReady) throw new InvalidOperationException("GetArenaTicketsForAds timer is not ready yet");

        CountAdView(placement);
        AddPvpEnergy(stuff.GlobalVariables.RewardedAds.ArenaInterestRefilAmount, force: true);
        return GetAdCooldown(placement);
    }

    /// <summary>Adds arena energy and returns the new amount. With <paramref name="force"/>, it can exceed the maximum.</summary>
    private float AddPvpEnergy(float amount, bool force)
    {
        modelPlayer.ResourcesHolder.Add(ResourceEnum.ArenaInterst, amount, out _, force);
        return PvpEnergyBar.Amount;
    }
}
