/*
 * Shows the crafted equipment, first during an animation and then as a revealed item, and lets the
 * player craft it again. The model owns the item and the crafting; this class wraps the item for
 * the view and keeps only the revealed flag itself. A new item resets that flag, and the view sets
 * it again through ProcessingFinished when its animation ends. Repeat either starts another craft
 * or explains with a toast why it cannot.
 */
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface ICraftResultWindowViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    event Action OnCrafting;
    event Action OnCraftFinished;

    IReadOnlyModelItem<IEquipmentItemViewModel?> Item { get; }
    IReadOnlyModelItem<bool> IsRepeatButtonInteractive { get; }

    /// <summary>Whether the animation has shown the finished item.</summary>
    IReadOnlyModelItem<bool> IsRevealed { get; }

    /// <summary>Reports that the animation has shown the finished item. The player then gets a message about the success.</summary>
    void ProcessingFinished();

    /// <summary>Crafts the item again. If the button is disabled, shows what the player lacks.</summary>
    void Repeat();

    void GoTavern();
    void Close();
}

/// <summary>View-model of the window that shows the crafted equipment.</summary>
public sealed class CraftResultWindowViewModel : NestedStateMachineViewModel<ICraftResultState>, ICraftResultWindowViewModel
{
    private readonly ModelItem<IEquipmentItemViewModel?> item = new(null);
    private readonly ModelItem<bool> isRevealed = new(false);
    private readonly ICraftResultWindowModel model;
    private readonly IToastNotificationsViewModelInternal toasts;

    public CraftResultWindowViewModel(
        ICraftResultWindowModel model, IReadOnlyNestedStateMachine windows, IToastNotificationsViewModelInternal toasts)
        : base(windows)
    {
        this.model = model;
        this.toasts = toasts;
        Bind(model.Item, crafted => item.Set(crafted is null ? null : new EquipmentItemViewModel(crafted)));
        // Bound to the wrapped item and not to the model's, so the flag is reset when the view
        // gets its new item. Without this, the next item would count as revealed before its
        // animation.
        Bind(item, _ => isRevealed.Set(false));
    }

    /// <summary>
    /// Handlers are attached to the model's event itself. A subscriber must remove its handler,
    /// because this class keeps no list that it could clear.
    /// </summary>
    public event Action OnCrafting
    {
        add => model.OnCrafting += value;
        remove => model.OnCrafting -= value;
    }

    public event Action OnCraftFinished
    {
        add => model.OnCraftFinished += value;
        remove => model.OnCraftFinished -= value;
    }

    public IReadOnlyModelItem<IEquipmentItemViewModel?> Item => item;

    public IReadOnlyModelItem<bool> IsRepeatButtonInteractive => model.CanRepeat;

    public IReadOnlyModelItem<bool> IsRevealed => isRevealed;

    void ICanTakeTutorialRewardViewModel.DisableInteractive()
    {
        // Calls the inherited method, not this one: an explicit interface implementation cannot be
        // reached by its simple name, so there is no recursion.
        DisableInteractive();
        model.AwaitsReward = true;
    }

    public void ProcessingFinished()
    {
        // The item can be gone when the animation ends. Then there is no success to report, and
        // the flag stays false.
        if (item.Value is null) return;

        toasts.AddToast("successful_craft_thing");
        isRevealed.Set(true);
    }

    public void Repeat()
    {
        if (model.CanRepeat.Value) model.Repeat();
        // Reached after a started craft and also with a disabled button. If a craft is running,
        // there is nothing to explain; otherwise the model names the obstacle, or null if there is
        // none.
        if (model.IsCrafting || model.FindObstacle() is not { } obstacle) return;

        // Each obstacle needs an arm here, because a switch expression throws on a value without a
        // match.
        toasts.AddNotStackableToast(
            obstacle switch
            {
                CraftObstacle.WarehouseFull => "workshop_text_no_inventory_space",
                CraftObstacle.MissingMods => "equipcraft_repeat_nomods",
                CraftObstacle.MissingResources => "not_enough_resources",
            },
            this);
    }

    public void GoTavern() => model.GoTavern();

    public void Close() => model.Close();
}
