namespace Brassfold.Cinderlot.Model.Stats;

public interface IReadOnlyStatInterval : IReadOnlyStatIntervalBase
{
    StatType Type { get; }
    StatGroup Group { get; }
}

public interface IStatInterval : IStatIntervalBase, IReadOnlyStatInterval;

/// <summary>The range from which the value of a stat will be chosen at random.</summary>
public sealed class StatInterval(StatType type, StatGroup group, decimal min, decimal max) : StatIntervalBase(min, max), IStatInterval
{
    public StatType Type { get; } = type;

    public StatGroup Group { get; } = group;

    public void ApplyNanite(decimal effect)
    {
        SetMax(Max.Value * effect);
        SetMin(Min.Value * effect);
    }
}
