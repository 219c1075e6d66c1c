using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.ViewModel.ItemInfo;

public interface IItemStatContainer
{
    IReadOnlyModelItemList<IStatBaseViewModel>? Stats { get; }
    IReadOnlyList<IStatIntervalBaseViewModel>? StatIntervals { get; }
}

/// <summary>The numbers of an item window: stats that are known, ranges that are not rolled yet, or both.</summary>
public sealed class ItemStatContainer(
    IReadOnlyModelItemList<IStatBaseViewModel>? stats = null, IReadOnlyList<IStatIntervalBaseViewModel>? statIntervals = null)
    : IItemStatContainer
{
    public IReadOnlyModelItemList<IStatBaseViewModel>? Stats => stats;

    public IReadOnlyList<IStatIntervalBaseViewModel>? StatIntervals => statIntervals;
}
