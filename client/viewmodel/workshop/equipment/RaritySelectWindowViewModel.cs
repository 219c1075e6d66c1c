/*
 * Offers a button for each rarity, unlocked or locked, and passes the selected one to the
 * equipment window. Two collections of the model feed one button list: bindings add a button when
 * a rarity appears in either collection and remove it when it leaves. A click on a button arrives
 * in SelectRarity, which refuses a locked rarity with a toast, or else clears its marker, sets it
 * and closes the window.
 */
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.NewNotification;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IRaritySelectWindowViewModel : IInteractableViewModel
{
    IReadOnlyModelItemList<IRaritySelectWindowRarityButtonViewModel> RarityButtons { get; }
    INewNotificationViewModel RarityNewNotification { get; }

    void SelectRarity(RarityEnum rarity);
    void Close();
}

/// <summary>
/// View-model of the window in which the player selects the rarity to craft. For a locked rarity, it shows the required level of the
/// workshop.
/// </summary>
public sealed class RaritySelectWindowViewModel : NestedStateMachineViewModel<IRaritySelectState>, IRaritySelectWindowViewModel
{
    private readonly ModelItemList<RaritySelectWindowRarityButtonViewModel> buttons = [];
    private readonly IRaritySelectWindowModel model;
    private readonly IEquipmentCraftWindowModel craftWindow;
    private readonly INewNotificationProvider markers;
    private readonly IToastNotificationsViewModelInternal toasts;

    public RaritySelectWindowViewModel(
        IRaritySelectWindowModel model, IEquipmentCraftWindowModel craftWindow, INewNotificationProvider markers,
        IToastNotificationsViewModelInternal toasts, IReadOnlyNestedStateMachine windows)
        : base(windows)
    {
        this.model = model;
        this.craftWindow = craftWindow;
        this.markers = markers;
        this.toasts = toasts;
        // This badge has no predicate, so it covers the rarity markers as a whole, while each
        // button filters for its own rarity.
        RarityNewNotification = Own(new NewNotificationViewModel(markers, NewNotificationEntityEnum.RarityCraft));
        // The window owns its buttons, so removal from the list also disposes them and releases
        // their badges. This is bound before the first button can be added.
        buttons.BindToRemoveItem(button => button.Dispose());
        // An unlocked rarity has no requirement left to show, so it gets the lowest level, 1.
        BindToAddItem(model.Rarities, unlocked => buttons.Add(new(this, markers, unlocked.Rarity, isLocked: false, unlockLevel: 1)));
        BindToRemoveItem(model.Rarities, unlocked => buttons.Remove(ButtonOf(unlocked.Rarity)));
        BindToAddItem(
            model.LockedRarities, locked => buttons.Add(new(this, markers, locked.Key, isLocked: true, unlockLevel: locked.Value)));
        // If an unlocked rarity joins Rarities before it leaves LockedRarities, two buttons for it
        // exist for a moment. The new one stands at the end, so ButtonOf finds the older, locked
        // one, and that is removed.
        BindToRemoveItem(model.LockedRarities, locked => buttons.Remove(ButtonOf(locked.Key)));
        OnUnbind(buttons.ClearCollection);
    }

    public IReadOnlyModelItemList<IRaritySelectWindowRarityButtonViewModel> RarityButtons => buttons;

    public INewNotificationViewModel RarityNewNotification { get; }

    /// <summary>
    /// The rarity must have a button, because ButtonOf throws if it finds none.
    /// </summary>
    public void SelectRarity(RarityEnum rarity)
    {
        if (ButtonOf(rarity).IsLocked)
        {
            toasts.AddNotStackableToast("workshop_equipcraft_raritylist_needlvl_text", this);
            return;
        }

        // The player has now seen this rarity, so its "new" marker is reported as displayed. A
        // refused click on a locked rarity returns earlier and leaves the marker alone.
        markers.SetEntityDisplayed(new RarityButtonModel(rarity));
        craftWindow.SetRarity(rarity);
        Close();
    }

    public void Close() => model.Close();

    private RaritySelectWindowRarityButtonViewModel ButtonOf(RarityEnum rarity) => buttons.First(button => button.Rarity == rarity);
}
