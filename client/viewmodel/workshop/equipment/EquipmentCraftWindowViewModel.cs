/*
 * Lets the player choose a rarity and mods for a piece of equipment and then craft it. The choices
 * live in the model, and the commands only pass them on; this class turns the model's stats and
 * slots into view-models and derives the tip and the state of the craft button. The recipe, price
 * and badge handling comes from the base class, which gets the model's recipe. The tip is
 * recalculated when the rarity, the recipe, the ability to pay or a slot changes. Craft repeats
 * the checks on click, because the button does not cover all of them.
 */
using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.Items;
using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;
using TipMessage = Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup.EquipmentCraftWindowTipMessage;
using TipType = Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup.EquipmentCraftWindowTipType;

namespace Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

/// <inheritdoc cref="IEquipmentCraftWindowViewModel"/>
public sealed class EquipmentCraftWindowViewModel : CraftWindowViewModel<IEquipmentCraftState>, IEquipmentCraftWindowViewModel
{
    /// <summary>
    /// Null while the model has no stat ranges, so a view must handle a missing list.
    /// </summary>
    private readonly ModelItem<IReadOnlyList<IStatIntervalBaseViewModel>?> stats = new(null);
    private readonly ModelItem<KeyValuePair<TipMessage, TipType>> tip = new(new(TipMessage.Ok, TipType.Info));
    private readonly ButtonViewModel craftButton = new();
    private readonly IEquipmentCraftWindowModel model;
    private readonly IToastNotificationsViewModelInternal toasts;

    public EquipmentCraftWindowViewModel(
        IEquipmentCraftWindowModel model, ICraftWindowModel itemCraft, IReadOnlyNestedStateMachine windows,
        IToastNotificationsViewModelInternal toasts, IPriceItemViewModelFactory prices, INewNotificationProvider markers)
        : base(model.Receipt, windows, prices, markers)
    {
        this.model = model;
        this.toasts = toasts;
        // The list of slots changes with the recipe, so the mirror calls CreateSlot for each slot
        // that the model adds. Each element is itself observable, so changing a mod updates one
        // cell and leaves the list alone.
        Mods = Own(new MirroredList<IReadOnlyModelItem<IModItem?>, IReadOnlyModelItem<IModItemViewModel?>>(model.Mods, CreateSlot)).Items;
        Bind(model.Stats, ranges => stats.Set(ranges is null ? null : StatViewModelFactory.Create(ranges)));
        // These are the inputs of the tip outside the slots. CreateSlot binds the slots
        // themselves, because they come and go with the recipe.
        Own(new BindingGroup()).FollowAll([model.Rarity, model.Receipt, Price.CanPayPrice], UpdateTip);

        // Disable the button while a mod is being changed, because the server would use other mods than the slots show. Also disable it
        // while another item is being crafted, because that item may need the last free slot of the warehouse.
        craftButton.BindBoolNormal(model.CanCraft, model.CanSelectMod, itemCraft.CanCraft);
        OnUnbind(craftButton.Unbind);
    }

    public IReadOnlyModelItem<RarityEnum> Rarity => model.Rarity;
    public IReadOnlyModelItem<IReadOnlyList<IStatIntervalBaseViewModel>?> Stats => stats;
    public IReadOnlyModelItemList<IReadOnlyModelItem<IModItemViewModel?>> Mods { get; }
    public IReadOnlyModelItem<bool> CanSelectMod => model.CanSelectMod;
    public IReadOnlyModelItem<KeyValuePair<TipMessage, TipType>> Tip => tip;
    public override IReadOnlyModelItem<bool> IsCraftButtonInteractive => craftButton.IsInteractive;

    public void SelectRarity() => model.SelectRarity();

    public void SetRarity(RarityEnum rarity) => model.SetRarity(rarity);

    public void SelectMod(int index) => model.SelectMod(index);

    public void SetMod(int index, string modKey) => model.SetMod(index, modKey);

    public void SetNoMod(int index) => model.SetNoMod(index);

    public bool CanPut() => model.CanPut();

    public bool IsRaritiesFit() => model.IsRaritiesFit();

    public bool IsModsAssigned() => model.IsModsAssigned();

    public override void Craft()
    {
        if (!IsCraftButtonInteractive.Value) return;

        // The first failed check decides the message, in the same order as in UpdateTip. Free
        // space is checked only here, as the tip has no message for it. Empty mod slots do not
        // stop the craft; they only cause a warning in the tip.
        if (!IsRaritiesFit()) toasts.AddNotStackableToast("equipcraft_rarities_do_not_match", this);
        else if (!Price.CanPayPrice.Value) toasts.AddNotStackableToast("not_enough_resources", this);
        else if (!CanPut()) toasts.AddNotStackableToast("workshop_text_no_inventory_space", this);
        else model.Craft();
    }

    public override void Close() => model.Close();

    /// <summary>
    /// Creates the view-model of a mod slot. The slot exists only as long as its recipe is selected, so this binding need not be released.
    /// </summary>
    private ModelItem<IModItemViewModel?> CreateSlot(IReadOnlyModelItem<IModItem?> slot)
    {
        var cell = new ModelItem<IModItemViewModel?>(null);
        // Runs at once, so the cell already shows a mod that was in the slot before the binding.
        // Later changes replace the wrapper, and removing the mod sets null.
        slot.Bind(mod => cell.Set(mod is null ? null : new ModItemViewModel(mod)), invokeOnStart: true);
        // IsModsAssigned depends on the slots, so a change in any of them can change the tip.
        slot.Bind(UpdateTip);
        return cell;
    }

    /// <summary>
    /// Errors come before the warning, and only the first match is shown. With wrong rarities and
    /// too few resources, the player sees RaritiesDoesNotMatch; once the rarities fit, the next
    /// update shows NotEnoughResources. Ok remains when nothing matches.
    /// </summary>
    private void UpdateTip() => tip.Set(
        !IsRaritiesFit() ? new(TipMessage.RaritiesDoesNotMatch, TipType.Error)
        : !Price.CanPayPrice.Value ? new(TipMessage.NotEnoughResources, TipType.Error)
        : !IsModsAssigned() ? new(TipMessage.EmptyModSlots, TipType.Warning)
        : new KeyValuePair<TipMessage, TipType>(TipMessage.Ok, TipType.Info));
}
