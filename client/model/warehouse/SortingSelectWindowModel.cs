using static Brassfold.Cinderlot.Model.StatType;

namespace Brassfold.Cinderlot.Model.Warehouse;

public interface ISortingModel
{
    IReadOnlyList<StatType> SortingOptions { get; }
    IReadOnlyModelItem<StatType> CurrentSorting { get; }

    void Close();
}

public interface ISortingSelectWindowModel : ISortingModel
{
    void SelectSorting(StatType sorting);
}

/// <summary>Stores the stat by which the equipment is sorted.</summary>
public sealed class SortingSelectWindowModel(INestedStateMachine windows) : ISortingSelectWindowModel
{
    private readonly ModelItem<StatType> currentSorting = new(FirePower);

    public IReadOnlyList<StatType> SortingOptions { get; } =
    [
        FirePower, Strength, Dexterity, Technic, Speed, Endurance, Accuracy, Critical, Evasion, StatType.Buff,
        PhysicalDamageTaken, ThermicalDamageTaken, ChemicalDamageTaken, Heal, PhysicalResistance, ThermicalResistance, ChemicalResistance,
    ];

    public IReadOnlyModelItem<StatType> CurrentSorting => currentSorting;

    public void SelectSorting(StatType sorting)
    {
        if (sorting == None) throw new ArgumentException(nameof(sorting));
        if (!SortingOptions.Contains(sorting)) throw new ArgumentException($"{sorting} sorting is not supported", nameof(sorting));

        currentSorting.Set(sorting);
        Close();
    }

    public void Close() => windows.Event(ClosableState.CloseButton);
}
