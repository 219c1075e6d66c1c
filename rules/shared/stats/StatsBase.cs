namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A set of stats, at most one of each type, that announces which come and go.</summary>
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

    /// <summary>Adds to the held stat of that type; when there is none, the given object itself is kept, not a copy.</summary>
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

    /// <summary>Takes a bonus off again; a stat that reaches 0 leaves the set.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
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
