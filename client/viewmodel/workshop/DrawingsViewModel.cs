using Brassfold.Cinderlot.Model.Fsm.Workshop;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Workshop;
using Recipe = Brassfold.Cinderlot.Model.Workshop.IReceipt;

namespace Brassfold.Cinderlot.ViewModel.Workshop;

public interface IDrawingsViewModel : IInteractableViewModel, ICanTakeTutorialRewardViewModel
{
    IReadOnlyModelItem<DrawingTypeEnum> Tab { get; }
    IReadOnlyModelItemList<IReceipt> Receipts { get; }

    /// <summary>Whether the category has the filter for owned blueprints. Only the category of blueprints has it.</summary>
    IReadOnlyModelItem<bool> AvailableToggleActive { get; }

    /// <summary>Whether the list leaves out blueprints that the player does not own.</summary>
    IReadOnlyModelItem<bool> AvailableToggle { get; }

    void SetAvailableToggle(bool value);
    void OnReceiptClick(string key);
}

public interface IDrawingsViewModelInternal
{
    void SetTab(DrawingTypeEnum drawingType);
    bool IsListedUnder(DrawingTypeEnum category, Recipe recipe);
}

/// <summary>
/// View-model of the list of unlocked recipes in a category. A click on a recipe opens the window in which the player crafts it.
/// </summary>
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
    private (Recipe Recipe, bool IsAvailable)[] listed = [];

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

        // Update the list after an upgrade of the cars. Their levels have already changed when this flag is reset.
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
                // The list still contains the upgrade while its purchase is in progress. Ignore clicks during this time, because the server
                // would reject a second purchase.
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

    private bool HasBlueprint(Recipe recipe) =>
        recipe is not Model.Workshop.IBlueprint || recipe.Price.PriceUnits.OfType<IBlueprintItemPriceUnit>().All(wallet.CanPay);

    /// <summary>
    /// Returns whether the list already shows these recipes. Compares the objects themselves, because two recipes with the same key are
    /// equal even if their prices differ.
    /// </summary>
    private bool IsListed((Recipe Recipe, bool IsAvailable)[] expected) =>
        expected.Select(entry => entry.Recipe).SequenceEqual(listed.Select(entry => entry.Recipe), ReferenceEqualityComparer.Instance)
        && expected.Select(entry => entry.IsAvailable).SequenceEqual(listed.Select(entry => entry.IsAvailable));

    private void UpdateWhileShown()
    {
        if (IsActive.Value) UpdateReceipts();
    }

    private void UpdateReceipts()
    {
        (Recipe Recipe, bool IsAvailable)[] expected =
        [
            .. from recipe in workshop.Receipts
               where IsListedUnder(tab, recipe)
               let hasBlueprint = HasBlueprint(recipe)
               where hasBlueprint || !availableToggle
               orderby hasBlueprint descending
               select (recipe, hasBlueprint),
        ];
        if (IsListed(expected)) return;

        listed = expected;
        receipts.Set([.. expected.Select(entry => entry.Recipe is Model.Workshop.IBlueprint blueprint
            ? new Blueprint(blueprint, markers, entry.IsAvailable)
            : new Receipt(entry.Recipe, markers))]);
    }
}
