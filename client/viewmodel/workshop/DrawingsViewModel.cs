using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Workshop;
using Recipe = Brassfold.Cinderlot.Model.Workshop.IReceipt;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IDrawingsViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    IReadOnlyModelItem<DrawingTypeEnum> Tab { get; }
    IReadOnlyModelItemList<IReceipt> Receipts { get; }

    /// <summary>Whether the filter is offered, which it is among the blueprints.</summary>
    IReadOnlyModelItem<bool> AvailableToggleActive { get; }

    /// <summary>Leaves out the blueprints whose paper the player lacks.</summary>
    IReadOnlyModelItem<bool> AvailableToggle { get; }

    void SetAvailableToggle(bool value);
    void OnReceiptClick(string key);
}

public interface IDrawingsViewModelInternal
{
    void SetTab(DrawingTypeEnum drawingType);
    bool IsListedUnder(DrawingTypeEnum category, Recipe recipe);
}

/// <summary>Lists the recipes of a category that can be used now, and opens the window that crafts each.</summary>
public sealed class DrawingsViewModel : NestedStateMachineViewModel<IDrawingsState>, IDrawingsViewModel, IDrawingsViewModelInternal
{
    private readonly ModelItem<DrawingTypeEnum> tab = new(DrawingTypeEnum.Special);
    private readonly ModelItem<bool> availableToggleActive = new(false);
    private readonly ModelItem<bool> availableToggle = new(false);
    private readonly ModelItemList<Receipt> receipts = [];
    private readonly INestedStateMachine windows;
    private readonly INewNotificationProvider markers;
    private readonly IUpgradeCarWindowModel carUpgrade;
    private readonly IEquipmentCraftWindowModel equipmentCraft;
    private readonly ICraftWindowModel itemCraft;
    private readonly IWorkshopModel workshop;
    private readonly IWallet wallet;
    private (Recipe Recipe, bool HasPaper)[] listed = [];

    public DrawingsViewModel(
        INestedStateMachine windows, INewNotificationProvider markers, IUpgradeCarWindowModel carUpgrade,
        IEquipmentCraftWindowModel equipmentCraft, ICraftWindowModel itemCraft, IWorkshopModel workshop, IWallet wallet)
        : base(windows)
    {
        this.windows = windows;
        this.markers = markers;
        this.workshop = workshop;
        this.wallet = wallet;
        this.carUpgrade = carUpgrade;
        this.equipmentCraft = equipmentCraft;
        this.itemCraft = itemCraft;
        receipts.BindToRemoveItem(entry => entry.Dispose());
        BindToChangeCollection(workshop.Receipts, _ => UpdateWhileShown(), invokeOnStart: false);

        // The levels of the cars have changed by the time an upgrade ends, and by the time a snapshot clears this flag.
        BindWithoutArgument(carUpgrade.CraftingNow, UpdateWhileShown, invokeOnStart: false);
        wallet.OnBecameDirty += UpdateWhileShown;
        OnUnbind(() => wallet.OnBecameDirty -= UpdateWhileShown);
    }

    public IReadOnlyModelItem<DrawingTypeEnum> Tab => tab;
    public IReadOnlyModelItemList<IReceipt> Receipts => receipts;
    public IReadOnlyModelItem<bool> AvailableToggleActive => availableToggleActive;
    public IReadOnlyModelItem<bool> AvailableToggle => availableToggle;

    public void SetTab(DrawingTypeEnum drawingType)
    {
        tab.Set(drawingType);
        availableToggleActive.Set(drawingType == DrawingTypeEnum.Blueprint);
        UpdateReceipts();
    }

    public void SetAvailableToggle(bool value)
    {
        if (!availableToggleActive) return;

        availableToggle.Set(value);
        UpdateReceipts();
    }

    public bool IsListedUnder(DrawingTypeEnum category, Recipe recipe) =>
        recipe.Unlocked.Value
        && category == (recipe is Model.Workshop.IBlueprint ? DrawingTypeEnum.Blueprint : recipe.Product.DrawingType)
        && (recipe.Product is not ICarUpgradeProduct upgrade || carUpgrade.IsNextUpgrade(upgrade));

    public void OnReceiptClick(string key)
    {
        Recipe recipe = listed.First(entry => entry.Recipe.Key == key).Recipe;
        switch (recipe.Product)
        {
            case IEquipmentProduct:
                equipmentCraft.SetReceipt(recipe);
                windows.Event(DrawingsState.ShowEquipmentCraft);
                break;
            case ICarUpgradeProduct:
                // The upgrade that is on its way is still listed, and could not be bought twice.
                if (carUpgrade.CraftingNow.Value) return;

                carUpgrade.SetReceipt(recipe);
                windows.Event(DrawingsState.ShowCarUpgrade);
                break;
            default:
                itemCraft.SetReceipt(recipe);
                windows.Event(DrawingsState.ShowCraft);
                break;
        }
    }

    protected override void Enter() => UpdateReceipts();

    private bool HasPaper(Recipe recipe) =>
        recipe is not Model.Workshop.IBlueprint || recipe.Price.PriceUnits.OfType<IBlueprintItemPriceUnit>().All(wallet.CanPay);

    /// <summary>By the very objects: recipes of one key are equal, also when a new release has changed the price.</summary>
    private bool IsListed((Recipe Recipe, bool HasPaper)[] due) =>
        due.Select(entry => entry.Recipe).SequenceEqual(listed.Select(entry => entry.Recipe), ReferenceEqualityComparer.Instance)
        && due.Select(entry => entry.HasPaper).SequenceEqual(listed.Select(entry => entry.HasPaper));

    private void UpdateWhileShown()
    {
        if (IsActive.Value) UpdateReceipts();
    }

    private void UpdateReceipts()
    {
        (Recipe Recipe, bool HasPaper)[] due =
        [
            .. from recipe in workshop.Receipts
               where IsListedUnder(tab, recipe)
               let hasPaper = HasPaper(recipe)
               where hasPaper || !availableToggle
               orderby hasPaper descending
               select (recipe, hasPaper),
        ];
        if (IsListed(due)) return;

        listed = due;
        receipts.Set([.. due.Select(entry => entry.Recipe is Model.Workshop.IBlueprint blueprint
            ? new Blueprint(blueprint, markers, entry.HasPaper)
            : new Receipt(entry.Recipe, markers))]);
    }
}
