using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

public interface IItemStatContainer
{
    IReadOnlyModelItemList<IStatBaseViewModel>? Stats { get; }
    IReadOnlyList<IStatIntervalBaseViewModel>? StatIntervals { get; }
}

/// <summary>The stats in an item window: known stats, ranges of stats that are not rolled yet, both, or none.</summary>
public sealed class ItemStatContainer(
    IReadOnlyModelItemList<IStatBaseViewModel>? stats = null, IReadOnlyList<IStatIntervalBaseViewModel>? statIntervals = null)
    : IItemStatContainer
{
    public IReadOnlyModelItemList<IStatBaseViewModel>? Stats => stats;

    public IReadOnlyList<IStatIntervalBaseViewModel>? StatIntervals => statIntervals;
}
