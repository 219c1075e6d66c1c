/*
 * Lists the contracts among the warehouse items and lets the player pick one. A click runs Select,
 * which stores the contract's id in the recruiting model and then moves the state machine to the
 * confirmation. The contract is not used up here.
 */
using Brassfold.Cinderlot.Model.Fsm.Tavern;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Tavern;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.ViewModel.Items;

namespace Brassfold.Cinderlot.ViewModel.Tavern;

public interface IContractSelectPopupViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IContractItemViewModel> ContractItems { get; }
    IReadOnlyModelItem<bool> IsCloseInteractive { get; }

    void Close();
}

/// <summary>View-model of the window that lists the player's contracts. A click on a contract opens a confirmation.</summary>
public sealed class ContractSelectPopupViewModel : NestedStateMachineViewModel<IContractSelectState>, IContractSelectPopupViewModel
{
    private readonly INestedStateMachine windows;
    private readonly ITavernRecrutingModel recruiting;

    public ContractSelectPopupViewModel(INestedStateMachine windows, ITavernRecrutingModel recruiting, IWarehouseModel warehouse)
        : base(windows)
    {
        this.windows = windows;
        this.recruiting = recruiting;
        // The warehouse holds other items too. The factory returns null for those, so only
        // contracts get a view-model. Each callback captures its own contract, so a click does not
        // depend on the position in the list.
        ContractItems = Own(new MirroredList<IItem, ContractItemViewModel>(
            warehouse.Items, item => item is IContractItem contract ? new(contract, () => Select(contract)) : null)).Items;
    }

    public IReadOnlyModelItemList<IContractItemViewModel> ContractItems { get; }
    public IReadOnlyModelItem<bool> IsCloseInteractive { get; } = new ModelItem<bool>(true);

    public void Close() => windows.Event(ClosableState.CloseButton);

    private void Select(IContractItem contract)
    {
        // Store the id before the event, so that it is already set when the confirmation opens.
        recruiting.SetContractItemId(contract.Id);
        windows.Event(ContractSelectState.GoContractUseConfirmation);
    }
}
