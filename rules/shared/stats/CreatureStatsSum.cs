/*
 * Keeps one mutable stat object per listed type and recalculates all of them from the creature's
 * own stats, equipment, talismans and buffs. The constructors create the objects, calculate once
 * and then let two StatsWatcher objects call UpdateStats whenever a source changes. UpdateStats
 * adds up each collection with StatTotals and sets the attributes and resistances first, because
 * later stats are derived from them. Readers get the same objects by property, indexer or list
 * until Dispose detaches the watchers, after which the values stand still.
 */
using System.Globalization;
using System.Text;

namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Calculates a creature's stats and updates them when its base stats, equipment, talismans or buffs change.</summary>
public class CreatureStatsSum<TStat, TReadOnlyStat> : ICreatureStatsSum<TReadOnlyStat>, IDisposable
    where TStat : class, IStat, TReadOnlyStat
    where TReadOnlyStat : class, IReadOnlyStat
{
    /// <summary>
    /// The order here is also the order of Stats and of the general section in ToString. A type
    /// missing here has no stat object, so its property, the indexer and Set fail for it. A
    /// duplicate makes ToDictionary throw.
    /// </summary>
    private static readonly StatType[] ListedTypes =
    [
        StatType.Dexterity, StatType.Strength, StatType.Technic, StatType.Speed,
        StatType.PhysicalResistance, StatType.ThermicalResistance, StatType.ChemicalResistance,
        StatType.Endurance, StatType.Heal, StatType.Buff, StatType.Accuracy, StatType.Evasion, StatType.Health, StatType.Critical,
        StatType.PhysicalDamageTaken, StatType.ThermicalDamageTaken, StatType.ChemicalDamageTaken,
        StatType.ActionCost, StatType.FirePower, StatType.ExpDrop, StatType.SoftDrop, StatType.ItemDrop,
    ];

    protected readonly IStatsProvider<TReadOnlyStat> creatureStatsProvider;
    protected readonly IStatsProvidersHolder<TReadOnlyStat>? equipmentStatsProvidersHolder;
    protected readonly IStatsProvidersHolder<TReadOnlyStat>? talismanStatsProvider;

    private readonly IStatsProvidersHolder<IReadOnlyStat> buffStatsProvidersHolder;
    private readonly ICreatureConstants creatureConstants;
    /// <summary>
    /// The objects stay the same for the life of this instance and only their values change, so
    /// references to them and event subscriptions remain valid.
    /// </summary>
    private readonly Dictionary<StatType, TStat> stats;
    /// <summary>
    /// Two watchers are needed because the provider interfaces are invariant: buffs supply
    /// IReadOnlyStat, the other sources TReadOnlyStat.
    /// </summary>
    private readonly StatsWatcher<TReadOnlyStat> ownWatcher;
    private readonly StatsWatcher<IReadOnlyStat> buffWatcher;

    /// <summary>Creates the stats of a creature without equipment and talismans.</summary>
    public CreatureStatsSum(
        IStatsProvider<TReadOnlyStat> creatureStatsProvider,
        IStatsProvidersHolder<IReadOnlyStat> buffStatsProvidersHolder,
        ICreatureConstants creatureConstants,
        IStatFactory<TStat> statFactory,
        decimal bonusHitChance)
    {
        this.creatureStatsProvider = creatureStatsProvider;
        this.buffStatsProvidersHolder = buffStatsProvidersHolder;
        this.creatureConstants = creatureConstants;
        BonusHitChance = bonusHitChance;
        stats = ListedTypes.ToDictionary(type => type, statFactory.Create);
        Stats = [.. ListedTypes.Select(type => stats[type])];
        // Needs the constants, the sources and the stat objects assigned above. Equipment and
        // talismans are still null here and count as 0.
        UpdateStats();

        // A watcher calls back once for each stat that a source already holds, and once for each
        // stat of a provider added or removed later. Equipping an item with three stats thus
        // causes three recalculations.
        ownWatcher = new StatsWatcher<TReadOnlyStat>(UpdateStats);
        buffWatcher = new StatsWatcher<IReadOnlyStat>(UpdateStats);
        buffWatcher.Watch(buffStatsProvidersHolder);
        ownWatcher.Watch(creatureStatsProvider);
    }

    public CreatureStatsSum(
        IStatsProvider<TReadOnlyStat> creatureStatsProvider,
        IStatsProvidersHolder<TReadOnlyStat>? equipmentStatsProvidersHolder,
        IStatsProvidersHolder<TReadOnlyStat>? talismanStatsProvider,
        IStatsProvidersHolder<IReadOnlyStat> buffStatsProvidersHolder,
        ICreatureConstants creatureConstants,
        IStatFactory<TStat> statFactory,
        decimal bonusHitChance)
        : this(creatureStatsProvider, buffStatsProvidersHolder, creatureConstants, statFactory, bonusHitChance)
    {
        // Both fields are set before the first Watch, because its callbacks recalculate at once
        // and read both. The chained constructor has already calculated the stats without them.
        this.equipmentStatsProvidersHolder = equipmentStatsProvidersHolder;
        this.talismanStatsProvider = talismanStatsProvider;
        ownWatcher.Watch(equipmentStatsProvidersHolder);
        ownWatcher.Watch(talismanStatsProvider);
    }

    /// <summary>Raised after all stats have been recalculated.</summary>
    public event Action? StatsUpdated;

    public TReadOnlyStat Strength => stats[StatType.Strength];

    public TReadOnlyStat Dexterity => stats[StatType.Dexterity];

    public TReadOnlyStat Technic => stats[StatType.Technic];

    public TReadOnlyStat Speed => stats[StatType.Speed];

    public TReadOnlyStat PhysicalResistanceRating => stats[StatType.PhysicalResistance];

    public TReadOnlyStat ThermicalResistanceRating => stats[StatType.ThermicalResistance];

    public TReadOnlyStat ChemicalResistanceRating => stats[StatType.ChemicalResistance];

    public TReadOnlyStat Endurance => stats[StatType.Endurance];

    public TReadOnlyStat HealMultiplier => stats[StatType.Heal];

    public TReadOnlyStat BuffMultiplier => stats[StatType.Buff];

    public TReadOnlyStat AccuracyRating => stats[StatType.Accuracy];

    public TReadOnlyStat EvasionRating => stats[StatType.Evasion];

    public TReadOnlyStat Health => stats[StatType.Health];

    public TReadOnlyStat CriticalChance => stats[StatType.Critical];

    public TReadOnlyStat PhysicalDamageTakenMultiplier => stats[StatType.PhysicalDamageTaken];

    public TReadOnlyStat ThermicalDamageTakenMultiplier => stats[StatType.ThermicalDamageTaken];

    public TReadOnlyStat ChemicalDamageTakenMultiplier => stats[StatType.ChemicalDamageTaken];

    public TReadOnlyStat ActionCost => stats[StatType.ActionCost];

    public TReadOnlyStat FirePower => stats[StatType.FirePower];

    public TReadOnlyStat ExpDrop => stats[StatType.ExpDrop];

    public TReadOnlyStat SoftDrop => stats[StatType.SoftDrop];

    public TReadOnlyStat ItemDrop => stats[StatType.ItemDrop];

    /// <summary>
    /// Fixed at construction; UpdateStats does not touch it.
    /// </summary>
    public decimal BonusHitChance { get; }

    public IReadOnlyList<TReadOnlyStat> Stats { get; }

    /// <summary>
    /// Types outside ListedTypes, such as None or StunResist, end in the exception.
    /// </summary>
    public TReadOnlyStat this[StatType statType] =>
        stats.GetValueOrDefault(statType) ?? throw new InvalidOperationException($"A creature has no stat {statType}");

    /// <summary>Stops updating the stats. They keep their last values.</summary>
    public virtual void Dispose()
    {
        ownWatcher.Forget(creatureStatsProvider);
        // Forget ignores null, so creatures without equipment or talismans need no check here.
        ownWatcher.Forget(equipmentStatsProvidersHolder);
        ownWatcher.Forget(talismanStatsProvider);
        buffWatcher.Forget(buffStatsProvidersHolder);
        GC.SuppressFinalize(this);
    }

    public override string ToString()
    {
        var text = new StringBuilder();
        Section("General stats", Stats);
        Section("Base stats", creatureStatsProvider.Stats.Values);
        Section("Current buffs and debuffs", buffStatsProvidersHolder.StatsProviders.SelectMany(buff => buff.Stats.Values));
        // Writes only a heading; the loop below adds a section for each item.
        Section("Equip stats", []);
        foreach (IStatsProvider<TReadOnlyStat> item in equipmentStatsProvidersHolder?.StatsProviders ?? [])
            Section($"Equip {item}", item.Stats.Values);
        return text.ToString();

        void Section(string title, IEnumerable<IReadOnlyStat> lines)
        {
            text.Append('\n').Append(title).Append(':');
            foreach (IReadOnlyStat stat in lines)
                text.Append(CultureInfo.InvariantCulture, $"\n{stat.Type}: {stat.Value}");
        }
    }

    // Do not change the order of the calculations. Decimals are rounded, so older clients would get other results than the server.
    private void UpdateStats()
    {
        // Starts from fresh sums on every call, so nothing accumulates. An absent collection gives
        // 0 for every type.
        StatTotals equipment = StatTotals.Of(equipmentStatsProvidersHolder);
        StatTotals talismans = StatTotals.Of(talismanStatsProvider);
        StatTotals buffs = StatTotals.Of(buffStatsProvidersHolder);
        ICreatureConstants constants = creatureConstants;

        // These values include buffs, so a dexterity buff also changes accuracy, critical chance
        // and action cost, and a speed buff changes evasion and action cost.
        decimal strength = SetAttribute(StatType.Strength);
        decimal dexterity = SetAttribute(StatType.Dexterity);
        decimal technic = SetAttribute(StatType.Technic);
        decimal speed = SetAttribute(StatType.Speed);
        // Debuffs can push a rating below 0: 50 own + 20 equipment + 10 talismans - 90 buffs =
        // -10. GetDamageTakenMultiplier has a separate formula for that.
        decimal physical = SetRating(StatType.PhysicalResistance, Base(StatType.PhysicalResistance));
        decimal thermical = SetRating(StatType.ThermicalResistance, Base(StatType.ThermicalResistance));
        decimal chemical = SetRating(StatType.ChemicalResistance, Base(StatType.ChemicalResistance));

        // Calculates endurance without buffs, so that the maximum health stays the same during a battle.
        decimal endurance = Set(StatType.Endurance, Unbuffed(StatType.Endurance));

        SetWorn(StatType.Heal);
        SetWorn(StatType.Buff);
        // The creature's own accuracy is not read; the share from dexterity takes its place. The
        // same holds for the critical chance below.
        SetRating(StatType.Accuracy, dexterity * constants.AccuracyRatingDexterityMod);
        SetRating(StatType.Evasion, Base(StatType.Evasion) + speed * constants.EvasionRatingSpeedMod);
        Set(StatType.Health, endurance * constants.HealthEnduranceMod);
        SetRating(StatType.Critical, dexterity * constants.CriticalChanceDexterityMod);
        Set(StatType.PhysicalDamageTaken, GetDamageTakenMultiplier(physical, constants.PhysicalResistanceMod));
        Set(StatType.ThermicalDamageTaken, GetDamageTakenMultiplier(thermical, constants.ThermicalResistanceMod));
        Set(StatType.ChemicalDamageTaken, GetDamageTakenMultiplier(chemical, constants.ChemicalResistanceMod));
        // Counts a speed below 1 as 1, so that speed cannot make the divisor zero or negative.
        // With a sum of 100 and a modifier of 2, speed 25 gives 2 and speed 0 gives 50.
        Set(StatType.ActionCost, (strength + dexterity + endurance + technic) / (Math.Max(speed, 1) * constants.ActionCostSpeedMod));
        Set(StatType.FirePower, equipment.Get(StatType.FirePower));
        SetWorn(StatType.ExpDrop);
        SetWorn(StatType.SoftDrop);
        SetWorn(StatType.ItemDrop);
        // Comes last so that subscribers see a consistent set. A handler of a single stat's
        // OnValueChanged runs earlier and can still read old values of stats set after it.
        StatsUpdated?.Invoke();

        // Adds the stats of the creature and its equipment, and increases the sum by the percentage that the talismans give.
        decimal Unbuffed(StatType type) => (Base(type) + equipment.Get(type)) * (1 + talismans.Get(type) / 100);
        // Adds buffs after the percentage, so talismans do not increase them: (100 + 20) * (1 + 10
        // / 100) + 5 = 137.
        decimal SetAttribute(StatType type) => Set(type, Unbuffed(type) + buffs.Get(type));
        // Talismans count as plain points here, not as a percentage as in Unbuffed.
        decimal SetRating(StatType type, decimal own) => Set(type, own + equipment.Get(type) + talismans.Get(type) + buffs.Get(type));
        void SetWorn(StatType type) => Set(type, equipment.Get(type) + talismans.Get(type));
    }

    /// <summary>
    /// The creature must supply the four attributes, the three resistances, endurance and evasion,
    /// even if they are 0, because a missing key throws.
    /// </summary>
    private decimal Base(StatType type) => creatureStatsProvider.Stats[type].Value;

    /// <summary>
    /// The cast selects the settable Value of IStat, since TStat also has a read-only Value through
    /// TReadOnlyStat. Returns the calculated value without reading the stat back.
    /// </summary>
    private decimal Set(StatType type, decimal value) => ((IStat)stats[type]).Value = value;

    /// <summary>
    /// Both formulas give 1 at a rating of 0, so there is no jump between them. With a modifier of
    /// 0.01, a rating of 100 gives 1 / (100 * 0.01 + 1) = 0.5.
    /// </summary>
    private decimal GetDamageTakenMultiplier(decimal rating, decimal mod)
    {
        if (rating >= 0) return 1 / (rating * mod + 1);

        // With a coefficient of 0.1 and a logarithm base of 2, a rating of -30 gives a weakness of
        // 3 and a multiplier of 1 + log2(4) = 3.
        decimal weakness = Math.Abs(rating * creatureConstants.CombatNegativeResistDmgCoeff);
        return 1 + Mathf.Log(1 + weakness, creatureConstants.CombatNegativeResistDmgLogBase);
    }
}
