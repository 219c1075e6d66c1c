using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.ViewModel.Stats;

public interface IStatIntervalViewModelsProvider
{
    IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; }
}

/// <summary>Contains a fixed list of stat ranges.</summary>
public sealed class StatIntervalViewModelsProvider(IEnumerable<IStatIntervalBaseViewModel> intervals) : IStatIntervalViewModelsProvider
{
    public IReadOnlyList<IStatIntervalBaseViewModel> StatIntervals { get; } = [.. intervals];
}

public static class StatViewModelFactory
{
    /// <summary>Creates view-models for the ranges of known stats, followed by those of random stats.</summary>
    public static IReadOnlyList<IStatIntervalBaseViewModel> Create(IEnumerable<IReadOnlyStatIntervalBase> intervals) =>
    [
        .. intervals.OfType<IReadOnlyStatInterval>().Select(interval => new StatIntervalViewModel(interval)),
        .. intervals.OfType<IReadOnlyRandomStatInterval>().Select(interval => new RandomStatIntervalViewModel(interval)),
    ];
}
