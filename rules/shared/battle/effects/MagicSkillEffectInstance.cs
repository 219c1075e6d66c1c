using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>A lasting effect that does not act in each turn: a buff, debuff, confusion, taunt, mark or ward.</summary>
public sealed class MagicSkillEffectInstance : SkillEffectInstance, IEffectInstance<decimal>, IStatsProvider<IReadOnlyStat>
{
    private readonly IStat? stat;
    private readonly Dictionary<StatType, IReadOnlyStat> stats = [];

    public MagicSkillEffectInstance(decimal value, bool wait, EffectStamp stamp, int maxNumberIterations)
        : base(stamp, maxNumberIterations)
    {
        Wait = wait;
        if (!NamesStat(stamp)) return;

        stat = StatFactory.Create(stamp.DamageType, value);
        stats.Add(stat.Type, stat);
    }

    // The effect always has the same stat, so this event is never raised.
    public event Action<StatType, IReadOnlyStat>? OnStatAdded { add { } remove { } }

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    /// <summary>
    /// Whether the creature's next turn does not count for the duration of the effect. An effect that a creature uses on itself therefore
    /// lasts one turn longer.
    /// </summary>
    public bool Wait { get; set; }

    /// <summary>The change of the stat. An effect without a stat has the value 0.</summary>
    public decimal Value => stat?.Value ?? 0;

    public override decimal SkillEffectValue => Value;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats;

    protected override void ApplyEffect(IFighter target)
    {
    }

    // Returns whether the effect has a stat. For a taunt, mark, ward or confusion, the table may contain a type of damage, which is not a
    // stat and is ignored. For a buff or debuff, this is an error.
    private static bool NamesStat(EffectStamp stamp) =>
        stamp.DamageType != StatType.None
        && (EffectTraits.Of(stamp.EffectType).ChangesStat || StatFactory.StatsGroup.ContainsKey(stamp.DamageType));
}
