namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The bar where recruits wait to be hired; its level bounds how many heroes the player keeps and how far they rise.</summary>
public sealed class Tavern
{
    private readonly IStuff stuff;
    private readonly ReservationList<Recruit> recruits = new();

    /// <summary>A new player's tavern. It has had no recruits yet, so the first start data brings those of the tutorial.</summary>
    public Tavern(IStuff stuff, TimeProvider clock)
    {
        this.stuff = stuff;
        DeliveryTimer = new TimerInterval(clock, TimeSpan.FromSeconds(stuff.GlobalVariables.Tavern.MercenaryRefreshDelay));
        ResetRefreshCounters();
    }

    /// <summary>A saved tavern; the caller sets its levels and counters.</summary>
    public Tavern(IStuff stuff, TimeProvider clock, IEnumerable<Recruit> recruits, DateTime nextUpdate)
        : this(stuff, clock)
    {
        SetRecruits(recruits);
        DeliveryTimer.LastTime = new DateTime(Math.Max(0, nextUpdate.Ticks - DeliveryTimer.Interval.Ticks), DateTimeKind.Utc);
    }

    public int Level { get; set; } = 1;

    /// <summary>How often the player has bought extra places.</summary>
    public int ExtraCapacityLevel { get; set; }

    /// <summary>For soft and hard currency, the step of the price ladder that the next paid refresh costs.</summary>
    public Dictionary<CurrencyEnum, int> ForcedMercenariesUpgradeCounter { get; } = [];

    public IReadOnlyReservationList<Recruit> Recruits => recruits;

    public TimerInterval DeliveryTimer { get; }

    public int MaxLevel => stuff.Get<StuffTavernParam>().Max(row => row.Level);

    public bool IsMaxLevel => Level >= MaxLevel;

    public int MaxCapacity => CapacityAt(Level);

    public int NextLevelMercenaryCapacity => CapacityAt(Level + 1);

    public IEnumerable<string> BaseHeroClasses => BaseClasses.Select(row => row.Key);

    /// <summary>The master classes of every base class, depth first, and then the base classes themselves.</summary>
    public IEnumerable<HeroClassInfo> AllHeroClasses => BaseClasses
        .SelectMany(baseClass => DescendantsOf(baseClass).Select(master => new HeroClassInfo(master, baseClass.Key)))
        .Concat(BaseClasses.Select(baseClass => new HeroClassInfo(baseClass, baseClass.Key)));

    private IEnumerable<StuffHeroClass> BaseClasses => stuff.Get<StuffHeroClass>().Where(row => row.Type == ClassTypeEnum.Main);

    /// <summary>What a tavern of that level offers; past the last level, what the last one does.</summary>
    public StuffTavernParam ParamsAt(int level) =>
        stuff.Get<StuffTavernParam>().Find(Math.Min(level, MaxLevel))
        ?? throw new NullReferenceException($"stuff of tavern with level = {level} is null!!!");

    /// <summary>The chance of every rarity, by its number, in a tavern of that level.</summary>
    public Dictionary<int, float> GetChancesGeneratingMercenaries(int tavernLevel)
    {
        IReadOnlyDictionary<RarityEnum, int> weights = ParamsAt(tavernLevel).Weight;
        float sum = weights.Values.Sum();
        return weights.ToDictionary(weight => (int)weight.Key, weight => weight.Value / sum);
    }

    /// <summary>What the next paid refresh costs in that currency. The last step of the ladder repeats.</summary>
    public Price.Price GetRefreshPrice(CurrencyEnum currency) =>
        stuff.GetServiceStuffPrice(ForcedMercenariesUpgradeCounter[currency], ServiceTypeEnum.tavernrefresh, currency);

    public void ResetRefreshCounters()
    {
        ForcedMercenariesUpgradeCounter[CurrencyEnum.Soft] = 1;
        ForcedMercenariesUpgradeCounter[CurrencyEnum.Hard] = 1;
    }

    public void AddExtraCapacity() => ExtraCapacityLevel++;

    /// <summary>Shows a new batch. The one before it can still be reserved, for a client that has not seen the change yet.</summary>
    public void SetRecruits(IEnumerable<Recruit> value) => recruits.Set(value);

    public void ReserveRecruit(ulong id) => recruits.ReserveObject(recruit => recruit.Id == id);

    /// <summary>Takes a hired recruit off the list, also a reserved one whose batch is long gone.</summary>
    public void RemoveRecruit(ulong id) => recruits.Remove(recruits.Get(recruit => recruit.Id == id));

    private int CapacityAt(int level) => ParamsAt(level).AmountMerc + ExtraCapacityLevel * stuff.GlobalVariables.Tavern.ExtraCapacity;

    private IEnumerable<StuffHeroClass> DescendantsOf(StuffHeroClass parent) => stuff.Get<StuffHeroClass>()
        .Where(row => parent.Masters.Contains(row.Key))
        .SelectMany(master => DescendantsOf(master).Prepend(master));
}
