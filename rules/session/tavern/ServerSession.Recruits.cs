using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Lib;

// Brings new recruits to the tavern.
public partial class ServerSession
{
    // If the player pays for new recruits with gems, they are selected with the chances of a tavern that is this many levels higher, but
    // not higher than the last level.
    private const int HardRefreshLevelBonus = 3;

    private Tavern Tavern => modelPlayer.Tavern;

    private RecruitGenerator RecruitGenerator =>
        new(stuff, modelPlayer.IdGenerator, random, modelPlayer.AllHeroes, Tavern.Recruits.CurrentObjects);

    [RemotingMethod(nameof(Calls.TavernTimerTick))]
    public void TavernTimerTick()
    {
        if (TryDeliverRecruits()) Send(Pushes.TavernTick, GetTavernTickResponse());
    }

    [RemotingMethod(nameof(Calls.ForcedGenerationOfMercenariesForSoftCurrency))]
    public Msg.ForcedGenerationOfMercenariesResponse ForcedGenerationOfMercenariesForSoftCurrency() =>
        BuyRecruitBatch(CurrencyEnum.Soft, Tavern.Level, "Forced generation of mercenaries for soft currency");

    [RemotingMethod(nameof(Calls.ForcedGenerationOfMercenariesForHardCurrency))]
    public Msg.ForcedGenerationOfMercenariesResponse ForcedGenerationOfMercenariesForHardCurrency() =>
        BuyRecruitBatch(CurrencyEnum.Hard, Tavern.Level + HardRefreshLevelBonus, "Forced generation of mercenaries for hard currency");

    [RemotingMethod(nameof(Calls.ForceGenerateMercenariesUsingContract))]
    public Msg.ForceGenerateMercenariesUsingContractResponse ForceGenerateMercenariesUsingContract(
        Msg.ForceGenerateMercenariesUsingContractRequest request)
    {
        if (modelPlayer.Inventory.Get(request.ContractItemId) is not ContractItem contract)
            throw new ArgumentException($"Item {request.ContractItemId} is not a contract");

        List<Recruit> batch = DrawRecruits(Tavern.Level, contract);
        Tavern.DeliveryTimer.Restart();
        modelPlayer.Inventory.Take(contract.Id, 1, out ItemsHolder.TakeResult taken);
        RefreshTavern(batch);
        RequestCheckpoint(); // without this save, the same contract could bring a different recruit after a crash
        return new(GetTavernTickResponse(), ItemsHolderChangeMessageFactory.Create(stuff, taken));
    }

    [RemotingMethod(nameof(Calls.ForceGenerateNewMercenariesForAds))]
    public Msg.ForcedGenerationOfMercenariesForAdsResponse ForceGenerateNewMercenariesForAds()
    {
        AdCooldown placement = GetReadyTavernAd();
        List<Recruit> batch = DrawRecruits(Tavern.Level);

        CountAdView(placement);
        Tavern.SetRecruits(batch);
        return new(GetRecruitMessages(), GetAdCooldown(placement));
    }

    [RemotingMethod(nameof(Calls.ForceGenerateNewMercenariesSkipAds))]
    public Msg.AdCooldownResponse ForceGenerateNewMercenariesSkipAds()
    {
        AdCooldown placement = GetReadyTavernAd();
        CountAdView(placement);
        return GetAdCooldown(placement);
    }

    private AdCooldown GetReadyTavernAd()
    {
        AdCooldown placement = modelPlayer.AdCooldowns.GetTavernRefreshMercenaries();
        return placement.IsReady ? placement : throw new InvalidOperationException("You try watch more ads in tavern that you can");
    }

    private Msg.ForcedGenerationOfMercenariesResponse BuyRecruitBatch(CurrencyEnum currency, int oddsLevel, string note)
    {
        Price price = Tavern.GetRefreshPrice(currency);
        wallet.CheckPayment(price);
        List<Recruit> batch = DrawRecruits(oddsLevel);
        wallet.Pay(price, note);
        int index = ++Tavern.ForcedMercenariesUpgradeCounter[currency];
        Tavern.SetRecruits(batch);
        return new(PriceMessageFactory.Create(price), GetRecruitMessages(), GetTavernRefreshPrice(currency), index);
    }

    /// <summary>Replaces the recruits at no cost if the timer has ended. This happens only once, even after a long absence.</summary>
    private bool TryDeliverRecruits() => TryDeliver(Tavern.DeliveryTimer, () =>
    {
        if (!Tavern.DeliveryTimer.TryShift()) return false;

        RefreshTavern(DrawRecruits(Tavern.Level));
        return true;
    });

    /// <summary>
    /// Selects recruits. Must be called before the player pays, because it throws an exception if a table contains no matching recruit.
    /// </summary>
    private List<Recruit> DrawRecruits(int tavernLevel, ContractItem? contract = null) =>
        RecruitGenerator.Batch(Tavern.ParamsAt(tavernLevel), contract);

    private void RefreshTavern(List<Recruit> batch)
    {
        Tavern.SetRecruits(batch);
        Tavern.ResetRefreshCounters();
    }

    private Msg.TavernTickResponse GetTavernTickResponse() => new(
        GetRecruitMessages(), GetTavernRefreshPrice(CurrencyEnum.Soft), GetTavernRefreshPrice(CurrencyEnum.Hard),
        (int)Tavern.DeliveryTimer.TimeLeft.TotalMilliseconds);

    private IEnumerable<Msg.RecruitMessage> GetRecruitMessages() => Tavern.Recruits.CurrentObjects.Select(Msg.RecruitMessageFactory.Create);

    private Msg.PriceMessage GetTavernRefreshPrice(CurrencyEnum currency) => PriceMessageFactory.Create(Tavern.GetRefreshPrice(currency));
}
