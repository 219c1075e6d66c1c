using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Warehouse;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface ISortingSelectWindowViewModel : IInteractableViewModel
{
    IReadOnlyList<ISortingSelectWindowRarityButtonViewModel> SortingOptionButtons { get; }

    void SelectSorting(StatType sorting);
    void Close();
}

public interface ISortingSelectWindowRarityButtonViewModel
{
    StatType Sorting { get; }

    void Click();
}

/// <summary>View-model of the window in which the player selects the stat by which equipment is sorted.</summary>
public sealed class SortingSelectWindowViewModel(ISortingSelectWindowModel model, IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<ISortingSelectState>(windows), ISortingSelectWindowViewModel
{
    public IReadOnlyList<ISortingSelectWindowRarityButtonViewModel> SortingOptionButtons =>
        field ??= [.. model.SortingOptions.Select(stat => new SortingSelectWindowRarityButtonViewModel(this, stat))];

    public void SelectSorting(StatType sorting) => model.SelectSorting(sorting);

    public void Close() => model.Close();
}

public sealed class SortingSelectWindowRarityButtonViewModel(ISortingSelectWindowViewModel window, StatType sorting)
    : ISortingSelectWindowRarityButtonViewModel
{
    public StatType Sorting => sorting;

    public void Click() => window.SelectSorting(sorting);
}
