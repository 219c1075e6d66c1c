using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows the stats of a reforged item as moving bars, which stop one after another at intervals of one second.</summary>
public sealed class ReforgedStatsView : CustomBehaviour
{
    private const float Interval = 1;

    private readonly ReusedViews<ReforgeStatView> rows = new();
    private ReforgeStatView[] shown = [];
    private ReforgeStatView statsItemTemplate = null!;

    /// <summary>Shows moving bars until the new values are known.</summary>
    public void Wait(IReadOnlyList<IReforgeStatViewModel> stats) => Show(stats, (row, stat, _) => row.Wait(stat));

    public void Settle(IReadOnlyList<IReforgeStatViewModel> stats, Action onEnd)
    {
        Show(stats, (row, stat, index) => row.Settle(stat, index * Interval));
        Path = new ContinuesPath()
            .Add(() => Array.TrueForAll(shown, row => row.IsReady) ? Statuses.Next : Statuses.Wait)
            .Add(() => onEnd());
    }

    /// <summary>Moves all bars to their final values immediately. The action that was passed to <see cref="Settle"/> still runs.</summary>
    public void SkipAnimation() => Array.ForEach(shown, row => row.ForceStop());

    public void Clear()
    {
        Path = null;
        rows.Free();
    }

    private void Show(IReadOnlyList<IReforgeStatViewModel> stats, Action<ReforgeStatView, IReforgeStatViewModel, int> show)
    {
        Clear();
        shown = [.. stats.Select(_ => rows.Take(statsItemTemplate))];
        foreach ((int index, IReforgeStatViewModel stat) in stats.Index()) show(shown[index], stat, index);
    }
}
