using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Stats;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IWarehouseItemReforgeResultViewModel : IInteractableViewModel
{
    event Action OnStatsUpdated;

    IReadOnlyList<IReforgeStatViewModel> OldItemStats { get; }

    /// <summary>The new stats. If the item has lost a stat, it comes last with the value 0.</summary>
    IReadOnlyList<IReforgeStatViewModel> NewItemStats { get; }
    IReadOnlyModelItem<bool> RepeatInProgress { get; }

    void Repeat();
    void Close();
}

/// <summary>View-model of the window that compares an item's stats before and after reforging.</summary>
public sealed class WarehouseItemReforgeResultViewModel
    : NestedStateMachineViewModel<IItemReforgeResultState>, IWarehouseItemReforgeResultViewModel
{
    private readonly IItemReforgeModel reforge;
    private readonly IWarehouseItemReforgeWindowViewModel ranges;
    private readonly IToastNotificationsViewModelInternal toasts;

    /// <param name="reforge">Contains the item, and reports when it was reforged.</param>
    /// <param name="ranges">The reforge window. It is created first, so that its ranges are up to date when the stats are compared.</param>
    /// <param name="windows">The state machine of the game's windows.</param>
    /// <param name="toasts">Shows a message if the item cannot be reforged again.</param>
    public WarehouseItemReforgeResultViewModel(
        IItemReforgeModel reforge, IWarehouseItemReforgeWindowViewModel ranges, IReadOnlyNestedStateMachine windows,
        IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.reforge = reforge;
        this.ranges = ranges;
        this.toasts = toasts;
        reforge.OnItemChange += StartOver;
        reforge.OnReforgeStarted += RememberStats;
        reforge.OnReforgeReceived += Compare;
        OnUnbind(() =>
        {
            reforge.OnItemChange -= StartOver;
            reforge.OnReforgeStarted -= RememberStats;
            reforge.OnReforgeReceived -= Compare;
        });
    }

    public event Action? OnStatsUpdated;

    public IReadOnlyList<IReforgeStatViewModel> OldItemStats { get; private set; } = [];
    public IReadOnlyList<IReforgeStatViewModel> NewItemStats { get; private set; } = [];
    public IReadOnlyModelItem<bool> RepeatInProgress => reforge.RepeatInProgress;

    public void Repeat()
    {
        reforge.RepeatButton();

        // If something is missing, the model has closed the window instead of reforging the item.
        if (!RepeatInProgress.Value) toasts.AddNotStackableToast("reforge_not_enought_resources", this);
    }

    public void Close()
    {
        if (!RepeatInProgress.Value) reforge.CloseButton();
    }

    private void StartOver()
    {
        RememberStats();
        NewItemStats = [];
    }

    /// <summary>
    /// Stores the stats before reforging. They do not change afterwards, because reforging gives new stat objects to the item.
    /// </summary>
    private void RememberStats() => OldItemStats = [.. reforge.Item!.Stats.Values.Select(ToRow)];

    private void Compare()
    {
        IReadOnlyDictionary<StatType, IReadOnlyStat> rolled = reforge.Item!.Stats;
        IEnumerable<Stat> lost = OldItemStats.Where(old => !rolled.ContainsKey(old.Type)).Select(old => new Stat(old.Type, old.Group, 0));
        ReforgeStatViewModel[] rows = [.. rolled.Values.Concat(lost).Select(ToRow)];
        foreach (ReforgeStatViewModel row in rows)
            if (OldItemStats.FirstOrDefault(old => old.Type == row.Type) is { } before)
                row.SetDifference(row.Value.Value - before.Value.Value);

        NewItemStats = rows;
        OnStatsUpdated?.Invoke();
    }

    private ReforgeStatViewModel ToRow(IReadOnlyStat stat)
    {
        IStatIntervalViewModel? range =
            ranges.ItemStatsIntervals.FirstOrDefault(entry => entry.StatInterval.Type == stat.Type)?.StatInterval;
        return new ReforgeStatViewModel(stat, range?.Min.Value ?? 0, range?.Max.Value ?? 0);
    }
}
