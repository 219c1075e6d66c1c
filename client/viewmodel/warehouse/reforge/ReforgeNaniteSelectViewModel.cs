using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Warehouse;

public interface IReforgeNaniteViewModel : IInteractableViewModel
{
    /// <summary>Raised when <see cref="Nanites"/> has been replaced.</summary>
    event Action OnEnter;

    IReadOnlyList<INaniteItemViewModel> Nanites { get; }

    void OpenFilter();
    void ClearFilter();
    void CloseButton();
}

/// <summary>View-model of the window that lists all types of nanites with the amount that the player has.</summary>
public sealed class ReforgeNaniteSelectViewModel(
    IItemReforgeModel reforge, INaniteFilterViewModel filter, IWarehouseModel warehouse, IReadOnlyNestedStateMachine windows)
    : NestedStateMachineViewModel<ISelectNaniteState>(windows), IReforgeNaniteViewModel
{
    public event Action? OnEnter;

    public IReadOnlyList<INaniteItemViewModel> Nanites { get; private set; } = [];

    public void OpenFilter() => reforge.OpenFilter();

    public void ClearFilter() => filter.Clear();

    public void CloseButton() => reforge.CloseButton();

    protected override void Enter()
    {
        INaniteItem[] owned = [.. warehouse.Items.OfType<INaniteItem>()];
        Nanites =
        [
            .. from kind in reforge.NaniteItems
               let nanite = Array.Find(owned, stack => stack.Key == kind.Key) ?? kind
               select new NaniteItemViewModel(nanite, () => reforge.NaniteSelected(nanite)),
        ];
        OnEnter?.Invoke();
    }
}
