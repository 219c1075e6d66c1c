/*
 * Holds the observable state behind the warehouse windows: the items, the open tab, the unit
 * counts, the capacities and the terms of an expansion. Equipment and general goods each have a
 * limited tab, and the space checks compare its count plus the arriving units with its capacity.
 * Windows are opened by events on the nested state machine, while expansions are paid through the
 * wallet and then requested from the session. Initialize must run before the methods that leave
 * the warehouse or use the item and reforge windows, and SetStartData before an expansion is
 * priced.
 */
using Brassfold.Cinderlot.Model.Client;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Fsm.Warehouse;
using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Kind = Brassfold.Cinderlot.Model.InventoryItemEnum;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>Contains the items of the player's warehouse, and checks whether further items fit.</summary>
public sealed partial class WarehouseModel(
    INestedStateMachine windows, IClient client, IMessageWithPriceInfo messageInfo, IWallet wallet, LossConfirmation lossConfirmation)
    : IWarehouseModelInternal
{
    private readonly ModelItemList<IItem> items = [];
    private readonly ModelItem<InventoryState> openTab = new(InventoryState.General);
    private readonly ModelItem<bool> isSortingButtonActive = new(false);
    /// <summary>
    /// Null until SetStartData runs. Code in this class that needs a price reads ExpansionPrice,
    /// which throws in that case.
    /// </summary>
    private readonly ModelItem<Price.Price?> expansionPrice = new(null);
    private readonly ModelItem<int> expansionAmount = new(0);
    private readonly LimitedTab equipment = new(InventoryState.Equipment);
    private readonly LimitedTab general = new(InventoryState.General);
    private IMainStateMachine places = null!;
    private IItemInfoWindowModel itemWindow = null!;
    private IItemReforgeModel reforge = null!;

    public IReadOnlyModelItem<InventoryState> Tab => openTab;
    public IReadOnlyModelItem<int> EquipmentInventoryCount => equipment.Count;
    public IReadOnlyModelItem<int> EquipmentInventoryCapacity => equipment.Capacity;
    public IReadOnlyModelItem<int> GeneralInventoryCount => general.Count;
    public IReadOnlyModelItem<int> GeneralInventoryCapacity => general.Capacity;
    public IReadOnlyModelItemList<IItem> Items => items;
    public IReadOnlyModelItem<bool> IsSortingButtonActive => isSortingButtonActive;
    public IReadOnlyModelItem<IPrice?> ExpandInventoryItemsHolderCapacityPrice => expansionPrice;
    public IReadOnlyModelItem<int> ExpandInventoryItemsHolderCapacityAmount => expansionAmount;
    public NewNotificationEntityEnum NewNotificationEntityType => NewNotificationEntityEnum.Item;
    public IReadOnlyModelItemList<INewNotificationEntity> NewNotificationEntities => items;

    /// <summary>
    /// Built once per model, with an entry for each tab. GetItemsCount uses it to decide which
    /// items belong to a tab.
    /// </summary>
    public IReadOnlyDictionary<InventoryState, IReadOnlyList<Kind>> TabItemTypeRelations { get; } =
        Enum.GetValues<InventoryState>().ToDictionary(tab => tab, IReadOnlyList<Kind> (tab) => WarehouseTabs.KindsIn(tab));

    private Price.Price ExpansionPrice =>
        expansionPrice.Value ?? throw new InvalidOperationException("The warehouse has no start data yet");

    [Inject]
    public void Initialize(
        IMainStateMachine mainStateMachine, IItemInfoWindowModel itemInfoWindowModel, IItemReforgeModel itemReforgeModel)
    {
        places = mainStateMachine;
        itemWindow = itemInfoWindowModel;
        reforge = itemReforgeModel;
    }

    /// <summary>
    /// Adds up the units of all entries with this key, so two stacks of 3 and 4 units give 7.
    /// </summary>
    public int Peek(string key) => items.Where(item => item.Key == key).Sum(item => item.Units);

    public bool Contains(string key, int amount) => Peek(key) >= amount;

    public bool HaveEnoughSpace(IEnumerable<IItem> items) => GetRequirededCapacityUpgrades(items).Count == 0;

    /// <summary>
    /// Returns how many expansions each limited tab needs for the given items. Tabs that need none
    /// are left out, which is why HaveEnoughSpace can test for an empty result.
    /// </summary>
    public IReadOnlyDictionary<InventoryState, int> GetRequirededCapacityUpgrades(IEnumerable<IItem> items)
    {
        // The sequence is counted once per tab, so it is copied first to avoid running a lazy
        // query twice.
        IItem[] arriving = [.. items];
        Dictionary<InventoryState, int> need = [];
        foreach (LimitedTab tab in new[] { equipment, general })
        {
            int units = GetItemsCount(tab, arriving);
            int excess = tab.Count + units - tab.Capacity;
            // A tab that receives nothing is skipped even if it is already over its capacity. With
            // 48 of 50 units used, 14 arriving and 5 added per expansion, the excess is 12 and 12
            // / 5 = 2.4 rounds up to 3. Without the cast to float, integer division would give 2.
            if (units > 0 && excess > 0) need[tab.Name] = (int)MathF.Ceiling((float)excess / expansionAmount);
        }

        return need;
    }

    /// <summary>
    /// Expansions of both tabs cost the same, so only their total matters: one for equipment and
    /// two for general make three times the price.
    /// </summary>
    public IPrice PriceForUpgradedToFit(IReadOnlyDictionary<InventoryState, int> need) => ExpansionPrice * need.Values.Sum();

    public void Leave() => places.Event(WarehouseState.Leave);

    public void OpenGeneralTab() => OpenTab(InventoryState.General);

    public void OpenEquipmentTab() => OpenTab(InventoryState.Equipment);

    public void OpenTalismansTab() => OpenTab(InventoryState.Talismans);

    public void OpenQuestTab() => OpenTab(InventoryState.Quest);

    public void ShowSortingSelectWindow() => windows.Event(WarehouseEntryState.SelectSorting);

    public void ShowEquipmentInventoryExpandWindow() => OfferExpansion(WarehouseEntryState.ExpandEquipmentInventory);

    public void ShowGeneralInventoryExpandWindow() => OfferExpansion(WarehouseEntryState.ExpandGeneralInventory);

    /// <summary>
    /// The wallet is charged while the argument is evaluated, so an exception there prevents the
    /// request. The capacity itself changes only through SetStartData or SetInventoryCapacity.
    /// </summary>
    public void ExpandEquipmentInventoryCapacity() => client.Session.ExpandEquipmentInventoryCapacity(PayForExpansion());

    public void ExpandGeneralInventoryCapacity() => client.Session.ExpandGeneralInventoryCapacity(PayForExpansion());

    private int GetItemsCount(LimitedTab tab, IEnumerable<IItem> among)
    {
        IReadOnlyList<Kind> kinds = TabItemTypeRelations[tab.Name];
        return among.Where(item => kinds.Contains(item.EnumType)).Sum(item => item.Units);
    }

    private void OpenTab(InventoryState tab)
    {
        openTab.Set(tab);
        isSortingButtonActive.Set(tab == InventoryState.Equipment);
    }

    /// <summary>
    /// The price and the text argument are set before the event, because the window supplies only
    /// the text keys when it opens.
    /// </summary>
    private void OfferExpansion(EventArgs question)
    {
        messageInfo.SetArgsForText(expansionAmount.Value);
        messageInfo.Price.Set(ExpansionPrice);
        windows.Event(question);
    }

    private long PayForExpansion() => wallet.Spend(new Payment(ExpansionPrice, Spendings.Warehouse.ExpandInventoryCapacity));

    /// <summary>
    /// A tab whose units count towards a limit. Talismans and quest items have no such object, so
    /// they never require an expansion.
    /// </summary>
    private sealed record LimitedTab(InventoryState Name)
    {
        public ModelItem<int> Count { get; } = new(0);
        public ModelItem<int> Capacity { get; } = new(0);
    }
}
