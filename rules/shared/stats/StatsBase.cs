namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A collection with up to one stat of each type. It raises events when stats are added or removed.</summary>
public class StatsBase : IStatsProvider<IReadOnlyStat>
{
    protected readonly InterfaceValueDictionary<StatType, IStat, IReadOnlyStat> stats = [];

    public StatsBase()
    {
    }

    public StatsBase(IEnumerable<KeyValuePair<StatType, decimal>> statsFromSave)
    {
        foreach ((StatType type, decimal value) in statsFromSave)
            AddStat(type, value);
    }

    public event Action<StatType, IReadOnlyStat>? OnStatAdded;

    public event Action<StatType, IReadOnlyStat>? OnStatRemoved;

    public IReadOnlyDictionary<StatType, IReadOnlyStat> Stats => stats;

    /// <summary>
    /// Adds the value to the existing stat of this type. If there is none, stores the given stat object itself, not a copy.
    /// </summary>
    public void AddStat(StatType statType, IStat stat)
    {
        if (stats.TryAdd(statType, stat))
            OnStatAdded?.Invoke(statType, stat);
        else
            stats[statType].Value += stat.Value;
    }

    public void AddStat(StatType statType, decimal value)
    {
        if (stats.TryGetValue(statType, out IStat? held))
            held.Value += value;
        else
            AddStat(statType, StatFactory.Create(statType, value));
    }

    public void AddStats(StatsBase otherStats)
    {
        foreach ((StatType type, IStat stat) in otherStats.stats)
            AddStat(type, stat);
    }

    public void SetStat(StatType statType, decimal value)
    {
        if (stats.TryGetValue(statType, out IStat? held))
            held.Value = value;
        else
            AddStat(statType, value);
    }

    /// <summary>Subtracts a value from the stat of this type. If the stat becomes 0, it is removed.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void SubtractStat(StatType statType, IReadOnlyStat stat)
    {
        if (!stats.TryGetValue(statType, out IStat? held))
        {
            throw new InvalidOperationException(
                $"[Hero.UnequipHero] !EquipmentStats.ContainsKey(bonusItem.Key) bonusItem.Key = {statType}");
        }

        held.Value -= stat.Value;
        if (held.Value < 0)
        {
            throw new InvalidOperationException(
                FormattableString.Invariant($"[Hero.UnequipHero] EquipmentStats[bonusItem.Key] < 0: {statType} = {held.Value}"));
        }

        if (held.Value == 0)
        {
            stats.Remove(statType);
            OnStatRemoved?.Invoke(statType, stat);
        }
    }

    public void IncStat(StatType stat)
    {
        if (!stats.TryGetValue(stat, out IStat? held))
            throw new InvalidOperationException($"[Stats.IncStat] stats dictionary not contains key : {stat}");

        held.Value++;
    }
}
