/*
 * Lists the contents of the chest that the drop pool model holds, and rebuilds the list when that
 * chest changes or the drop data is updated. A click on an item cell comes back to SetItem, which
 * hands the item to the item info model and moves the state machine on to the details. Entering
 * the state asks the model to show the previous drop pool.
 */
using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.ItemInfo;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.ViewModel.DropInfo;

public interface IDropInfoWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<IChestDropInfoViewModel?> ChestDropInfo { get; }

    void SetItem(IItem item);
    void CloseButtonClicked();
}

/// <summary>View-model of the window that lists the possible contents of a chest.</summary>
public sealed class DropInfoWindowViewModel : NestedStateMachineViewModel<IDropInfoState>, IDropInfoWindowViewModel
{
    private readonly ModelItem<IChestDropInfoViewModel?> chestDropInfo = new(null);
    private readonly INestedStateMachine windows;
    private readonly IDropPoolModel dropPool;
    private readonly IItemInfoModel itemInfo;
    private readonly IChestContentDatabaseModel chests;

    public DropInfoWindowViewModel(
        INestedStateMachine windows, IDropPoolModel dropPool, IItemInfoModel itemInfo, IChestContentDatabaseModel chests)
        : base(windows)
    {
        this.windows = windows;
        this.dropPool = dropPool;
        this.itemInfo = itemInfo;
        this.chests = chests;
        // Bind only after the fields are set, because ShowChest reads dropPool and chests.
        BindWithoutArgument(dropPool.Chest, ShowChest);
        chests.OnDropUpdated += ShowChest;
        // Without this, the event would keep the view-model alive and go on calling it after it is
        // unbound.
        OnUnbind(() => chests.OnDropUpdated -= ShowChest);
    }

    public IReadOnlyModelItem<IChestDropInfoViewModel?> ChestDropInfo => chestDropInfo;

    public void SetItem(IItem item)
    {
        // Set the item before the event, so that the model already holds it when the details
        // window is entered.
        itemInfo.SetItemForDisplay(item);
        windows.Event(DropInfoState.ToItemInfo);
    }

    public void CloseButtonClicked() => windows.Event(ClosableState.CloseButton);

    protected override void Enter() => dropPool.ShowPreviousDropPool();

    private void ShowChest()
    {
        // When the chest becomes null, the last contents stay in place instead of being cleared.
        if (dropPool.Chest.Value is { } chest) chestDropInfo.Set(ChestDropInfoViewModelFactory.Create(chest, this, chests));
    }
}
