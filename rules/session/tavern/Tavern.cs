namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Contains the recruits whom the player can hire. The level of the tavern limits how many heroes he can hire, and their level.
/// </summary>
public sealed class Tavern
{
    private readonly IStuff stuff;
    private readonly ReservationList<Recruit> recruits = new();

    /// <summary>Creates the tavern of a new player. The first recruits are added when he gets his first snapshot.</summary>
    public Tavern(IStuff stuff, TimeProvider clock)
    {
        this.stuff = stuff;
        DeliveryTimer = new TimerInterval(clock, TimeSpan.FromSeconds(stuff.GlobalVariables.Tavern.MercenaryRefreshDelay));
        ResetRefreshCounters();
    }

    /// <summary>Creates the tavern from saved data. The caller must set its level and counters.</summary>
    public Tavern(IStuff stuff, TimeProvider clock, IEnumerable<Recruit> recruits, DateTime nextUpdate)
        : this(stuff, clock)
    {
        SetRecruits(recruits);
        DeliveryTimer.LastTime = new DateTime(Math.Max(0, nextUpdate.Ticks - DeliveryTimer.Interval.Ticks), DateTimeKind.Utc);
    }

    public int Level { get; set; } = 1;

    /// <summary>The number of times that the player has bought space for additional heroes.</summary>
    public int ExtraCapacityLevel { get; set; }

    /// <summary>
    /// The number of the step in the price list that determines the price of the next paid refresh. Coins and gems have separate numbers.
    /// </summary>
    public Dictionary<CurrencyEnum, int> ForcedMercenariesUpgradeCounter { get; } = [];

    public IReadOnlyReservationList<Recruit> Recruits => recruits;

    public TimerInterval DeliveryTimer { get; }

    public int MaxLevel => stuff.Get<StuffTavernParam>().Max(row => row.Level);

    public bool IsMaxLevel => Level >= MaxLevel;

    public int MaxCapacity => CapacityAt(Level);

    public int NextLevelMercenaryCapacity => CapacityAt(Level + 1);

    public IEnumerable<string> BaseHeroClasses => BaseClasses.Select(row => row.Key);

    /// <summary>
    /// All hero classes: first the master classes of each base class, then the base classes themselves, and then the classes to which
    /// heroes can no longer be promoted.
    /// </summary>
    public IEnumerable<HeroClassInfo> AllHeroClasses => BaseClasses
        .SelectMany(baseClass => DescendantsOf(baseClass).Select(master => new HeroClassInfo(master, baseClass.Key)))
        .Concat(BaseClasses.Concat(stuff.Get<StuffHeroClass>().Where(row => row.BaseClass is null))
            .Select(heroClass => new HeroClassInfo(heroClass, heroClass.Key)));

    private IEnumerable<StuffHeroClass> BaseClasses => stuff.Get<StuffHeroClass>().Where(row => row.Type == ClassTypeEnum.Main);

    /// <summary>The properties of a tavern with this level. After the last level, they stay the same.</summary>
    public StuffTavernParam ParamsAt(int level) =>
        stuff.Get<StuffTavernParam>().Find(Math.Min(level, MaxLevel))
        ?? throw new NullReferenceException($"stuff of tavern with level = {level} is null!!!");

    /// <summary>The chance of each rarity in a tavern with this level. The keys are the numbers of the rarities.</summary>
    public Dictionary<int, float> GetChancesGeneratingMercenaries(int tavernLevel)
    {
        IReadOnlyDictionary<RarityEnum, int> weights = ParamsAt(tavernLevel).Weight;
        float sum = weights.Values.Sum();
        return weights.ToDictionary(weight => (int)weight.Key, weight => weight.Value / sum);
    }

    /// <summary>The price of the next paid refresh in this currency. After the last step in the price list, it stays the same.</summary>
    public Price.Price GetRefreshPrice(CurrencyEnum currency) =>
        stuff.GetServiceStuffPrice(ForcedMercenariesUpgradeCounter[currency], ServiceTypeEnum.tavernrefresh, currency);

    public void ResetRefreshCounters()
    {
        ForcedMercenariesUpgradeCounter[CurrencyEnum.Soft] = 1;
        ForcedMercenariesUpgradeCounter[CurrencyEnum.Hard] = 1;
    }

    public void AddExtraCapacity() => ExtraCapacityLevel++;

    /// <summary>
    /// Replaces the recruits. The player can still reserve the previous ones, because his client may not have received the new ones yet.
    /// </summary>
    public void SetRecruits(IEnumerable<Recruit> value) => recruits.Set(value);

    public void ReserveRecruit(ulong id) => recruits.ReserveObject(recruit => recruit.Id == id);

    /// <summary>Removes a recruit whom the player has hired. The list may have changed since the player reserved this recruit.</summary>
    public void RemoveRecruit(ulong id) => recruits.Remove(recruits.Get(recruit => recruit.Id == id));

    private int CapacityAt(int level) => ParamsAt(level).AmountMerc + ExtraCapacityLevel * stuff.GlobalVariables.Tavern.ExtraCapacity;

    private IEnumerable<StuffHeroClass> DescendantsOf(StuffHeroClass parent) => stuff.Get<StuffHeroClass>()
        .Where(row => parent.Masters.Contains(row.Key))
        .SelectMany(master => DescendantsOf(master).Prepend(master));
}
