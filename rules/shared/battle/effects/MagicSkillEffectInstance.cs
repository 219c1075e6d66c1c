using Brassfold.Cinderlot.Model.Shared.Stats;

namespace Brassfold.Cinderlot.Model.Shared.Battle;

/// <summary>An effect that acts merely by being held: a buff, a debuff, a confusion, a taunt, a mark or a ward.</summary>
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

    // The one stat never comes or goes, so there is nothing to announce.
    public event Action<StatType, IReadOnlyStat>? OnStatAdded { add { } remove { } }

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved { add { } remove { } }

    /// <summary>Whether the next run of lasting effects passes this one over, so that casting it on oneself uses up no turn.</summary>
    public bool Wait { get; set; }

    /// <summary>By how much it changes its stat. One that names no stat has the value 0, whatever amount it was made with.</summary>
    public decimal Value => stat?.Value ?? 0;

    public override decimal SkillEffectValue => Value;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats;

    protected override void ApplyEffect(IFighter target)
    {
    }

    // A taunt, mark, ward or confusion may name a kind of damage, which is no stat. In a buff that is a fault of the table.
    private static bool NamesStat(EffectStamp stamp) =>
        stamp.DamageType != StatType.None
        && (EffectTraits.Of(stamp.EffectType).ChangesStat || StatFactory.StatsGroup.ContainsKey(stamp.DamageType));
}
