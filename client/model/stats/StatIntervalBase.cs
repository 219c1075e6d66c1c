/*
 * Keeps the two ends of a range in separate model items, which readers see as read-only and which
 * change through the setters. Setting one end leaves the other as it is, so
 * StatInterval.ApplyNanite, which scales a range, sets both.
 */
namespace Brassfold.Cinderlot.Model.Stats;

public interface IReadOnlyStatIntervalBase
{
    IReadOnlyModelItem<decimal> Min { get; }
    IReadOnlyModelItem<decimal> Max { get; }
}

public interface IStatIntervalBase
{
    void SetMin(decimal value);
    void SetMax(decimal value);
}

/// <summary>The range from which a value will be chosen at random.</summary>
public abstract class StatIntervalBase(decimal min, decimal max) : IReadOnlyStatIntervalBase, IStatIntervalBase
{
    private readonly ModelItem<decimal> min = new(min);
    private readonly ModelItem<decimal> max = new(max);

    public IReadOnlyModelItem<decimal> Min => min;

    public IReadOnlyModelItem<decimal> Max => max;

    public void SetMin(decimal value) => min.Set(value);

    public void SetMax(decimal value) => max.Set(value);
}
