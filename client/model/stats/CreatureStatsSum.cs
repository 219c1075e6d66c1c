using Brassfold.Cinderlot.Model.Shared.Stats;
using Buffs = Brassfold.Cinderlot.Model.Shared.Stats.IStatsProvidersHolder<Brassfold.Cinderlot.Model.Shared.Stats.IReadOnlyStat>;

namespace Brassfold.Cinderlot.Model.Stats;

public interface ICreatureStatsSum : ICreatureStatsSum<IReadOnlyStat>;

/// <summary>The effective stats of a creature. The shared rules calculate them, and views can bind to them.</summary>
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
    /// <summary>Creates the effective stats of a creature that has no equipment and no talismans.</summary>
    public CreatureStatsSum(
        IStatsProvider creatureStats, Buffs buffs, ICreatureConstants constants, IStatFactory<IStat> statFactory, decimal bonusHitChance)
        : this(creatureStats, null, null, buffs, constants, statFactory, bonusHitChance)
    {
    }

    /// <summary>
    /// Returns the value to which a talisman's percentage applies: the base stat and the equipment, without talismans and buffs.
    /// </summary>
    public decimal GetStatForCalculateTalismanPower(StatType type) =>
        (equipmentStatsProvidersHolder?.StatsProviders ?? [])
        .Prepend(creatureStatsProvider)
        .Sum(provider => provider.Stats.GetValueOrDefault(type)?.Value.Value ?? 0);
}
