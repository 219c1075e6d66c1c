using Brassfold.Cinderlot.Model.Drop;
using Brassfold.Cinderlot.Model.Fsm.LootSync;
using Brassfold.Cinderlot.Model.ItemInfo;
using Brassfold.Cinderlot.Model.LootSync;
using Brassfold.Cinderlot.ViewModel.ItemInfo;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.LootSync;

/// <summary>The direction in which an item moves: into the trunk or out of it.</summary>
public enum ButtonModeEnum
{
    Take,
    Discard,
}

public interface IItemSyncInfoWindowViewModel : IBaseItemInfoWindowViewModel
{
    IReadOnlyModelItem<ButtonModeEnum> ButtonMode { get; }

    void RightButtonClick();
}

/// <summary>The methods of the item window that the item lists call.</summary>
public interface IItemSyncInfoWindowViewModelInternal
{
    void SetButtonMode(ButtonModeEnum buttonMode);
    void Move(ulong itemId, ButtonModeEnum direction);
    void ShowTrunkIsFull();
}

/// <summary>
/// View-model of the window with details of an item on the ground or in the trunk. Its button moves the item to the other list.
/// </summary>
public sealed class ItemSyncInfoWindowViewModel(
    IItemInfoModel itemInfo, IChestContentDatabaseModel chests, IReadOnlyNestedStateMachine windows,
    ICommonItemStatViewModelFactory statFactory,
    IToastNotificationsViewModelInternal toasts, ILootSyncModel loot)
    : BaseItemInfoWindowViewModel<IItemSyncInfoState>(itemInfo, chests, windows, statFactory),
        IItemSyncInfoWindowViewModel, IItemSyncInfoWindowViewModelInternal
{
    private readonly ModelItem<ButtonModeEnum> mode = new(ButtonModeEnum.Take);
    private readonly IItemInfoModel itemInfo = itemInfo;

    public IReadOnlyModelItem<ButtonModeEnum> ButtonMode => mode;

    public void SetButtonMode(ButtonModeEnum buttonMode) => mode.Set(buttonMode);

    public void RightButtonClick()
    {
        if (Item.Value is not { } shown) return;

        Move(shown.Id, mode);
        itemInfo.SetItemForDisplay(null);
        CloseButtonClick();
    }

    public void Move(ulong itemId, ButtonModeEnum direction)
    {
        if (direction == ButtonModeEnum.Discard) loot.MoveToLoot(itemId);
        else if (!loot.MoveToTrunk(itemId)) ShowTrunkIsFull();
    }

    public void ShowTrunkIsFull() => toasts.AddNotStackableToast("combat_loot_text_nospace", this);
}
