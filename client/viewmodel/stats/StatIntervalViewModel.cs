using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface IStatIntervalBaseViewModel
{
    IReadOnlyModelItem<decimal> Min { get; }
    IReadOnlyModelItem<decimal> Max { get; }
}

public interface IStatIntervalViewModel : IStatIntervalBaseViewModel
{
    StatType Type { get; }
    StatGroup Group { get; }
}

public interface IRandomStatIntervalViewModel : IStatIntervalBaseViewModel;

/// <summary>Base class for a row in a list of stat ranges.</summary>
public abstract class StatIntervalBaseViewModel(IReadOnlyStatIntervalBase interval) : IStatIntervalBaseViewModel
{
    public IReadOnlyModelItem<decimal> Min => interval.Min;

    public IReadOnlyModelItem<decimal> Max => interval.Max;
}

public class StatIntervalViewModel(IReadOnlyStatInterval interval) : StatIntervalBaseViewModel(interval), IStatIntervalViewModel
{
    public StatType Type { get; } = interval.Type;

    public StatGroup Group { get; } = interval.Group;
}

public sealed class RandomStatIntervalViewModel(IReadOnlyRandomStatInterval interval)
    : StatIntervalBaseViewModel(interval), IRandomStatIntervalViewModel;
