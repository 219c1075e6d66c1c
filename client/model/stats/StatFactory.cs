using SharedFactory = Brassfold.Cinderlot.Model.Shared.Stats.StatFactory;

namespace Brassfold.Cinderlot.Model.Stats;

/// <summary>Creates the client's stats. The shared rules define to which group each type of stat belongs.</summary>
public sealed class StatFactory : Shared.Stats.IStatFactory<IStat>
{
    public IStat Create(StatType type) => Create(type, 0);

    public IStat CreateTalismanStat(StatType type) => CreateTalismanStat(type, 0);

    public static Stat Create(StatType type, decimal value) => new(type, SharedFactory.StatsGroup[type], value);

    public static Stat CreateTalismanStat(StatType type, decimal value) => new(type, SharedFactory.TalismanStatsGroup[type], value);
}
