using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Creatures.Hero;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Tavern;

/// <summary>Manages the tavern, in which the player hires heroes and keeps those who are not in cars, on missions or in hospital.</summary>
public sealed partial class TavernModel(
    IClient client,
    IMainStateMachine places,
    INestedStateMachine windows,
    ISoundManagerReceiver sounds,
    IMessageWithPriceInfo messageWithPriceInfo,
    IWallet wallet,
    ITimerService timers,
    TimeProvider clock) : ITavernModelInternal, ISoundEventSource
{
    private readonly ModelItem<int> level = new(1);
    private readonly ModelItem<bool> isMaxLevel = new(false);
    private readonly ModelItem<int> capacity = new(1);
    private readonly ModelItem<int> nextLevelCapacity = new(0);
    private readonly ModelItem<int> currentMaxHeroLevel = new(0);
    private readonly ModelItem<int> nextMaxHeroLevel = new(0);
    private readonly ModelItemDictionaryOfModelItems<RarityEnum, float> currentLevelChances = [];
    private readonly ModelItemDictionaryOfModelItems<RarityEnum, float> nextLevelChances = [];
    private readonly ModelItem<IPrice?> addExtraCapacityCost = new(null);
    private readonly ModelItem<int> extraCapacityStep = new(0);
    private readonly ModelItemList<Recruit> recruits = [];
    private readonly ModelItem<IRecruit?> currentRecruit = new(null);
    private readonly ModelItemList<ulong> purchasingRecruits = [];
    private readonly ModelItem<bool> hasNoRecruits = new(false);
    private readonly FreeRefresh freeRefresh = new(clock, timers, () => client.Session.TavernTimerTick());

    public event Action<IHero>? HeroHired;

    public IReadOnlyModelItem<int> Level => level;
    public IReadOnlyModelItem<bool> IsMaxLevel => isMaxLevel;
    public IReadOnlyModelItem<int> Capacity => capacity;
    public IReadOnlyModelItem<int> NextLevelCapacity => nextLevelCapacity;
    public IReadOnlyModelItem<int> CurrentMaxHeroLevel => currentMaxHeroLevel;
    public IReadOnlyModelItem<int> NextMaxHeroLevel => nextMaxHeroLevel;
    public IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> CurrentLevelChances => currentLevelChances;
    public IReadOnlyModelItemDictionary<RarityEnum, IReadOnlyModelItem<float>> NextLevelChances => nextLevelChances;
    public IReadOnlyModelItem<IPrice?> AddExtraCapacityCost => addExtraCapacityCost;
    public IReadOnlyModelItem<int> ExtraCapacityStep => extraCapacityStep;
    public int SquadSize => Squads.Size;
    public IReadOnlyModelItemList<IRecruit> Recruits => recruits;
    public IReadOnlyModelItem<IRecruit?> CurrentRecruit => currentRecruit;
    public IReadOnlyModelItemList<ulong> PurchasingRecruits => purchasingRecruits;
    public IReadOnlyModelItem<bool> UpdateTavernTimerVisibility => hasNoRecruits;
    public ITimerModel DeliveryTimer => freeRefresh.Timer;
    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Recruit;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => recruits;

    public void SetStartData(
        TavernLevel level, TimerInitializeData deliveryTimer, IPrice addExtraCapacityCost, int extraCapacityStep,
        IEnumerable<string> baseClasses, IEnumerable<HeroClassInfo> allHeroClasses)
    {
        SetLevel(level);
        SetClasses(baseClasses, allHeroClasses);
        freeRefresh.Initialize(deliveryTimer);
        this.addExtraCapacityCost.Set(addExtraCapacityCost);
        this.extraCapacityStep.Set(extraCapacityStep);

        // The requests of the previous connection will get no response.
        purchasingRecruits.ClearCollection();
    }

    public void SetStartData(IEnumerable<Hero> purchasedHeroes, IEnumerable<Recruit> recruits)
    {
        ReplaceHeroes(purchasedHeroes);
        ClearOldMercenaries();

        // Clear notifies its listeners even if the list is empty. If the response to a request for new recruits was lost with the previous
        // connection, the buttons for such requests are then unlocked, so that the player can try again.
        this.recruits.Clear();
        ProcessResultOfTheGenerationOfMercenaries(recruits);
    }

    public void SetLevel(TavernLevel level)
    {
        this.level.Set(level.Level);
        currentMaxHeroLevel.Set(level.MaxHeroLevel);
        nextMaxHeroLevel.Set(level.NextMaxHeroLevel);
        isMaxLevel.Set(level.IsMaxLevel);
        SetChances(currentLevelChances, level.Chances);
        SetChances(nextLevelChances, level.NextLevelChances);
    }

    public void SetChangedTavernCapacity(int maxCapacity, int nextLevelMaxCapacity)
    {
        capacity.Set(maxCapacity);
        nextLevelCapacity.Set(nextLevelMaxCapacity);
    }

    public void Leave() => places.Event(ClosableState.CloseButton);

    public void ShowUpgradeDialog() => windows.Event(TavernEntryState.GoUpgradeTavernDialog);

    public void ShowFiltersDialog() => windows.Event(TavernEntryState.GoFiltersDialog);

    public void ShowHeroInfo() => windows.Event(TavernEntryState.GoHeroInfoDialog);

    public void LeaveSkillInfoDialogue() => windows.Event(SkillInfoDialogState.LeaveSkillInfoDialogue);

    public void ShowAvailableMercenaries()
    {
        windows.Event(TavernEntryState.GoAvailableMercenaries);
        windows.Event(TavernAvailableMercenariesState.UpdateChansesAndRefhreshPanels, requireTransition: false);
    }

    public void ShowPurchaseTavernCapacityDialog()
    {
        messageWithPriceInfo.SetArgsForText(extraCapacityStep.Value);
        messageWithPriceInfo.Price.Set(addExtraCapacityCost.Value);
        windows.Event(TavernEntryState.GoPurchaseTavernCapacityDialog);
    }

    public void PurchaseTavernCapacity()
    {
        if (addExtraCapacityCost.Value is { } price)
            client.Session.AddTavernExtraCapacity(wallet.Spend(new Payment(price, Spendings.Tavern.AddTavernExtraCapacity)));
    }

    public void DeliveryTimerTick()
    {
        if (client.IsSessionExist) freeRefresh.Request();
    }

    public void RestartTimer() => freeRefresh.Initialize(new TimerInitializeData(DeliveryTimer.Interval, TimeSpan.Zero));

    public void CompleteDelivery() => freeRefresh.Complete();

    public void ClearOldMercenaries() => recruits.ClearCollection();

    public void ProcessResultOfTheGenerationOfMercenaries(IEnumerable<Recruit> recruits)
    {
        this.recruits.AddRange(recruits);
        hasNoRecruits.Set(this.recruits.Count == 0);
    }

    public void SetCurrentRecruit(ulong recruitId)
    {
        currentRecruit.Set(recruits.First(recruit => recruit.Id == recruitId));

        // The purchase request contains no recruit ID, and new recruits may replace the current ones before the player has decided.
        // Therefore the server reserves the recruit now.
        client.Session.ReserveHeroToPurchase(recruitId);
    }

    public void BuyHero(IPrice price)
    {
        IRecruit recruit = currentRecruit.Value ?? throw new InvalidOperationException("No recruit is selected");
        CurrencyEnum currency = ((ICurrencyPriceUnit)price.PriceUnits[0]).CurrencyType;
        purchasingRecruits.Add(recruit.Id);
        client.Session.BuyHero(currency, wallet.Spend(new Payment(price, Spendings.Tavern.BuyHero)));
    }

    public void ProcessResultOfThePurchaseHero(ulong recruitId, Hero hero)
    {
        if (recruits.FirstOrDefault(recruit => recruit.Id == recruitId) is { } hired) recruits.Remove(hired);
        purchasingRecruits.Remove(recruitId);
        hasNoRecruits.Set(recruits.Count == 0);
        freeHeroes.Add(hero);
        sounds.RaiseEvent(this, AllSounds.Play.Downtown.BarHiring);
        HeroHired?.Invoke(hero);
    }

    /// <summary>
    /// Sets the displayed chances. Keeps the existing model items, because views are bound to them. A rarity without a chance at this level
    /// is set to 0.
    /// </summary>
    private static void SetChances(ModelItemDictionary<RarityEnum, ModelItem<float>> chances, IEnumerable<KeyValuePair<int, float>> values)
    {
        Dictionary<RarityEnum, float> received = RoundTogether(values.ToDictionary(entry => (RarityEnum)entry.Key, entry => entry.Value));
        foreach ((RarityEnum rarity, ModelItem<float> chance) in chances) chance.Set(received.GetValueOrDefault(rarity));
        foreach (RarityEnum rarity in received.Keys.Except(chances.Keys).ToArray())
            chances.Add(rarity, new ModelItem<float>(received[rarity]));
    }

    /// <summary>
    /// Rounds the chances to a tenth of a percent. The highest chance absorbs the rounding difference, so that the displayed chances add up
    /// to 100%.
    /// </summary>
    private static Dictionary<RarityEnum, float> RoundTogether(Dictionary<RarityEnum, float> chances)
    {
        if (chances.Count == 0) return chances;

        Dictionary<RarityEnum, decimal> rounded = chances.ToDictionary(entry => entry.Key, entry => Round(entry.Value));
        rounded[chances.MaxBy(entry => entry.Value).Key] += Round(chances.Values.Sum()) - rounded.Values.Sum();
        return rounded.ToDictionary(entry => entry.Key, entry => (float)entry.Value);

        static decimal Round(float share) => Math.Round((decimal)share, 3, MidpointRounding.AwayFromZero);
    }
}
