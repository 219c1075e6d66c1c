using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface IReforgeStatViewModel : IStatViewModel
{
    decimal Difference { get; }
    decimal IntervalMin { get; }
    decimal IntervalMax { get; }
}

/// <summary>A stat before or after reforging, with its possible range and the difference from the old value.</summary>
public sealed class ReforgeStatViewModel(IReadOnlyStat stat, decimal min, decimal max) : StatViewModel(stat), IReforgeStatViewModel
{
    public decimal Difference { get; set; }

    public decimal IntervalMin => min;

    public decimal IntervalMax => max;

    public void SetDifference(decimal difference) => Difference = difference;
}
