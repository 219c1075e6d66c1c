using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;
using static Brassfold.Cinderlot.Model.StatType;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface INaniteFilterViewModel : IInteractableViewModel
{
    IReadOnlyList<StatType> AllStats { get; }

    /// <summary>The stats in the applied filter.</summary>
    IReadOnlyModelItemList<StatType> Filter { get; }

    /// <summary>The stats selected in the window.</summary>
    IReadOnlyModelItemList<StatType> EnabledStats { get; }

    void ChangeStat(StatType statType);
    void Apply();
    void Cancel();
    void Clear();
}

/// <summary>View-model of the window that filters nanites by at most two stats.</summary>
public sealed class NaniteFilterViewModel(
    IReadOnlyNestedStateMachine windows, IItemReforgeModel reforge, IToastNotificationsViewModelInternal toasts)
    : NestedStateMachineViewModel<INaniteFilterState>(windows), INaniteFilterViewModel
{
    private const int MaxStats = 2;

    private readonly ModelItemList<StatType> filter = [];
    private readonly ModelItemList<StatType> selectedStats = [];

    public IReadOnlyList<StatType> AllStats { get; } =
    [
        Strength, Dexterity, Technic, Speed, Endurance, PhysicalResistance, ThermicalResistance,
        ChemicalResistance, Accuracy, Evasion, Critical,
    ];

    public IReadOnlyModelItemList<StatType> Filter => filter;

    public IReadOnlyModelItemList<StatType> EnabledStats => selectedStats;

    public void ChangeStat(StatType statType)
    {
        if (selectedStats.Contains(statType)) selectedStats.Remove(statType);
        else if (selectedStats.Count < MaxStats) selectedStats.Add(statType);
        else toasts.AddNotStackableToast("reforge_filter_full", this);
    }

    public void Apply()
    {
        filter.Set([.. selectedStats]);
        reforge.Close();
    }

    public void Cancel() => reforge.Close();

    public void Clear()
    {
        selectedStats.ClearCollection();
        filter.ClearCollection();
    }

    /// <summary>Discards the selection if it was not applied, also when the player closes the window with the back key.</summary>
    protected override void Exit() => selectedStats.Set([.. filter]);
}
