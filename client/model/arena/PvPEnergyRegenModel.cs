/*
 * Exposes the arena energy held among the manor's resources and asks the server to refill it,
 * either when a timer ticks or when the player pays hard currency. It does not change the amount
 * itself. A purchase runs from PurchasePvPEnergy until PurchaseDone, and a flag blocks a second
 * one in between.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Arena;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model;

public interface IPvPEnergyRegenModel
{
    ITimerModel Timer { get; }
    IReadOnlyModelItem<float> Amount { get; }
    IReadOnlyModelItem<int> Capacity { get; }

    /// <summary>The price of one refill. Null until the server has sent it.</summary>
    IReadOnlyModelItem<IPrice?> Price { get; }

    int PvpEnergyAddValueOnTick { get; }

    void PurchasePvPEnergy();

    void OnTimerTick();

    void OpenPurchasePvPEnergy();
}

public interface IPvPEnergyRegenModelInternal
{
    /// <summary>
    /// The cost is an amount of hard currency, from which the model builds the price.
    /// </summary>
    void InitSaveData(TimerInitializeData timerInitializeData, int cost, int pvpEnergyAddValueOnTick);
    void PurchaseDone();
}

/// <summary>Refills the energy that arena battles cost. The energy is stored as one of the manor's resources.</summary>
public sealed class PvPEnergyRegenModel(
    IClient client, IManorModel manor, IWallet wallet, IMessageWithPriceInfo priceInfo, INestedStateMachine windows,
    TimeProvider clock)
    : IPvPEnergyRegenModel, IPvPEnergyRegenModelInternal
{
    private readonly TimerModel timer = new(clock);
    private readonly ModelItem<IPrice?> price = new(null);
    private readonly PendingRequest purchaseInProgress = new(client);

    public ITimerModel Timer => timer;
    public IReadOnlyModelItem<IPrice?> Price => price;
    public IReadOnlyModelItem<float> Amount => manor.Resources[ResourceEnum.ArenaInterst];

    /// <summary>
    /// Looked up again on each access. First throws if the manor has no entry that produces arena
    /// energy.
    /// </summary>
    public IReadOnlyModelItem<int> Capacity =>
        manor.ResourcesInfoObjects.First(building => building.ResourceType == ResourceEnum.ArenaInterst).ProductionCapacity;

    public int PvpEnergyAddValueOnTick { get; private set; }

    public void InitSaveData(TimerInitializeData timerInitializeData, int cost, int pvpEnergyAddValueOnTick)
    {
        PvpEnergyAddValueOnTick = pvpEnergyAddValueOnTick;
        timer.Initialize(timerInitializeData);
        price.Set(Model.Price.Price.InHardCurrency(cost));
        // Fresh data also releases a purchase that was still waiting for its answer.
        PurchaseDone();
    }

    public void OnTimerTick()
    {
        // The timer moves on even without a session, and just the request to the server is
        // skipped.
        timer.Shift();
        if (client.IsSessionExist) client.Session.UpdatePvPEnergy();
    }

    public void PurchasePvPEnergy()
    {
        // Does nothing while a purchase is running, without a session, before the price has
        // arrived, or if the player cannot pay.
        if (purchaseInProgress || !client.IsSessionExist || price.Value is not { } cost || !wallet.CanPay(cost)) return;

        purchaseInProgress.Set(true);
        // The flag is raised first, because the reservation of the cost is tied to it.
        wallet.ReserveWhile(purchaseInProgress, cost);
        client.Session.PurchasePvPEnergy();
    }

    public void PurchaseDone() => purchaseInProgress.Set(false);

    public void OpenPurchasePvPEnergy()
    {
        // The dialogue reads its price from this shared object, so it has to be written before the
        // window opens.
        priceInfo.Price.Set(price.Value);
        windows.Event(ArenaEntryState.OpenPurchaseEnergy);
    }
}
