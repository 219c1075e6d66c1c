using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Warehouse;
using static Brassfold.Cinderlot.Model.StatType;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface INaniteFilterViewModel : IInteractableViewModel
{
    IReadOnlyList<StatType> AllStats { get; }

    /// <summary>What was applied.</summary>
    IReadOnlyModelItemList<StatType> Filter { get; }

    /// <summary>What is ticked in the window.</summary>
    IReadOnlyModelItemList<StatType> EnabledStats { get; }

    void ChangeStat(StatType statType);
    void Apply();
    void Cancel();
    void Clear();
}

/// <summary>The stats, at most two, for which the player looks among the nanites.</summary>
public sealed class NaniteFilterViewModel(IReadOnlyNestedStateMachine windows, IItemReforgeModel reforge)
    : NestedStateMachineViewModel<INaniteFilterState>(windows), INaniteFilterViewModel
{
    private const int MostStats = 2;

    private readonly ModelItemList<StatType> filter = [];
    private readonly ModelItemList<StatType> ticked = [];

    public IReadOnlyList<StatType> AllStats { get; } =
    [
        Strength, Dexterity, Technic, Speed, Endurance, PhysicalResistance, ThermicalResistance,
        ChemicalResistance, Accuracy, Evasion, Critical,
    ];

    public IReadOnlyModelItemList<StatType> Filter => filter;

    public IReadOnlyModelItemList<StatType> EnabledStats => ticked;

    public void ChangeStat(StatType statType)
    {
        if (ticked.Contains(statType)) ticked.Remove(statType);
        else if (ticked.Count < MostStats) ticked.Add(statType);
    }

    public void Apply()
    {
        filter.Set([.. ticked]);
        reforge.Close();
    }

    public void Cancel() => reforge.Close();

    public void Clear()
    {
        ticked.ClearCollection();
        filter.ClearCollection();
    }

    /// <summary>What was not applied is dropped, by the back key as by the button.</summary>
    protected override void Exit() => ticked.Set([.. filter]);
}
