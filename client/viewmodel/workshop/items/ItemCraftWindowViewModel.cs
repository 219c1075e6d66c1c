using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Warehouse;
using Brassfold.Cinderlot.Model.Workshop;
using Brassfold.Cinderlot.ViewModel.ToastNotifications;

namespace Brassfold.Cinderlot.ViewModel.Workshop.ItemCraftPopup;

public interface IItemCraftWindowViewModel : ICraftWindowViewModel
{
    /// <summary>Raised when the player has crafted an item for a quest, if the window is still open. The argument is its rarity.</summary>
    event Action<RarityEnum> OnQuestItemCrafted;

    IAmountFieldViewModel AmountField { get; }
    IQuantitySliderViewModel QuantitySlider { get; }
    IReadOnlyModelItem<bool> CraftMaxInteractive { get; }

    void CraftMax();
}

/// <summary>
/// View-model of the window in which the player crafts one or more items. The amount is limited by the resources and the free space.
/// </summary>
public sealed class ItemCraftWindowViewModel : CraftWindowViewModel<ICraftState>, IItemCraftWindowViewModel
{
    private readonly QuantitySliderViewModel amount = new();
    private readonly PriceItemViewModel priceOfOne;
    private readonly ICraftWindowModel model;
    private readonly IToastNotificationsViewModelInternal toasts;
    private readonly IWarehouseModel warehouse;

    public ItemCraftWindowViewModel(
        ICraftWindowModel model, IReadOnlyNestedStateMachine windows, IToastNotificationsViewModelInternal toasts,
        IPriceItemViewModelFactory prices, IWarehouseModel warehouse, INewNotificationProvider markers)
        : base(model.Receipt, windows, prices, markers)
    {
        this.model = model;
        this.toasts = toasts;
        this.warehouse = warehouse;
        priceOfOne = Own(prices.GetPriceItemViewModel());
        Bind(model.Receipt, recipe => priceOfOne.SetPrice(recipe?.Price));

        IReadOnlyModelItem[] room =
        [
            warehouse.GeneralInventoryCount, warehouse.GeneralInventoryCapacity,
            warehouse.EquipmentInventoryCount, warehouse.EquipmentInventoryCapacity,
        ];
        BindingGroup bindings = Own(new BindingGroup());
        bindings.FollowAll([model.Receipt, priceOfOne.AvailableAmount, .. room], UpdateMaximum);
        bindings.FollowAll([model.Receipt, amount.Value], UpdatePrice);
    }

    public event Action<RarityEnum>? OnQuestItemCrafted;

    public IAmountFieldViewModel AmountField => amount;
    public IQuantitySliderViewModel QuantitySlider => amount;
    public IReadOnlyModelItem<bool> CraftMaxInteractive => model.CanCraft;
    public override IReadOnlyModelItem<bool> IsCraftButtonInteractive => model.CanCraft;

    public override void Craft() => Craft(amount.Value.Value);

    public void CraftMax() => Craft(amount.MaxValue.Value);

    public override void Close() => model.Close();

    private void UpdateMaximum()
    {
        model.CanPut(0, out int freeRoom);
        amount.SetMaximum(Math.Min(priceOfOne.AvailableAmount.Value, freeRoom));
    }

    private void UpdatePrice()
    {
        if (model.Receipt.Value is { } recipe) ShownPrice.SetPrice(model.MultiplyPrice(recipe.Price, amount.Value.Value));
    }

    private void Craft(int count)
    {
        if (!model.CanCraft.Value || model.Receipt.Value is not { } recipe) return;

        if (priceOfOne.AvailableAmount.Value < count) toasts.AddNotStackableToast("not_enough_resources", this);
        else if (!model.CanPut(count, out _)) toasts.AddNotStackableToast("workshop_text_no_inventory_space", this);
        else model.Craft(count).ContinueWithCallbacks(() => ShowSuccess(recipe, count));
    }

    private void ShowSuccess(Model.Workshop.IReceipt recipe, int count)
    {
        string? key = (recipe.Product as Model.Workshop.IQuestItemProduct)?.ItemKey;

        // Play the animation only if the window still shows this recipe. If the window is closed, the animation would play when the player
        // opens it again. If the window shows another recipe, the animation would show the product of that recipe.
        if (IsActive.Value && model.Receipt.Value == recipe
            && warehouse.Items.FirstOrDefault(item => item.Key == key) is IQuestItem { Category: QuestItemEnum.QuestItems } questItem)
            OnQuestItemCrafted?.Invoke(questItem.Rarity);
        else if (count == 1) toasts.AddToast("successful_craft_thing");
        else toasts.AddToast("successful_craft_many_thing", 0, count);
    }
}
