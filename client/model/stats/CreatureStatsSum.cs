using Brassfold.Cinderlot.Model.Shared.Stats;
using Buffs = Brassfold.Cinderlot.Model.Shared.Stats.IStatsProvidersHolder<Brassfold.Cinderlot.Model.Shared.Stats.IReadOnlyStat>;

namespace Brassfold.Cinderlot.Model.Stats;

public interface ICreatureStatsSum : ICreatureStatsSum<IReadOnlyStat>;

/// <summary>A creature's effective stats, computed by the shared rules into values that screens can bind to.</summary>
public sealed class CreatureStatsSum(
    IStatsProvider creatureStats,
    IStatsProvidersHolder? equipment,
    IStatsProvidersHolder? talismans,
    Buffs buffs,
    ICreatureConstants constants,
    IStatFactory<IStat> statFactory,
    decimal bonusHitChance)
    : CreatureStatsSum<IStat, IReadOnlyStat>(creatureStats, equipment, talismans, buffs, constants, statFactory, bonusHitChance),
        ICreatureStatsSum
{
    /// <summary>A sum for a creature that wears nothing.</summary>
    public CreatureStatsSum(
        IStatsProvider creatureStats, Buffs buffs, ICreatureConstants constants, IStatFactory<IStat> statFactory, decimal bonusHitChance)
        : this(creatureStats, null, null, buffs, constants, statFactory, bonusHitChance)
    {
    }

    /// <summary>What a talisman's percentage applies to: the base stat with the equipment's, without talismans and buffs.</summary>
    public decimal GetStatForCalculateTalismanPower(StatType type) =>
        (equipmentStatsProvidersHolder?.StatsProviders ?? [])
        .Prepend(creatureStatsProvider)
        .Sum(provider => provider.Stats.GetValueOrDefault(type)?.Value.Value ?? 0);
}
