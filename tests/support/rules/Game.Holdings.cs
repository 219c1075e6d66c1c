namespace Brassfold.Cinderlot.Tests.Rules;

internal sealed partial class Game
{
    public int Balance(CurrencyEnum currency) => Player.Currencies.Get(currency);

    public IResourceHolder Store(ResourceEnum resource) => Player.ResourcesHolder.Resources[resource];

    /// <summary>Returns the total amount of the items with this key in the warehouse.</summary>
    public int Held(string key) => Holders.Sum(holder => holder.Peek(key));

    public void Set(CurrencyEnum currency, int amount) => Player.Currencies.Set(currency, amount, "test");

    public void Set(ResourceEnum resource, float amount)
    {
        Store(resource).Subtract(Store(resource).Amount);
        Store(resource).Add(amount, force: true);
    }

    /// <summary>
    /// Adds an item to the warehouse and returns the object that is stored there. For common equipment, use <see cref="GiveEquipment"/>.
    /// </summary>
    public T Give<T>(string key, int amount = 1) where T : Item =>
        Give((T)new ItemFactory(Stuff).Create(key, amount, Player.IdGenerator, Player.Workshop.Blacksmith.Level, Player.Random));

    public EquipmentItem GiveEquipment(string key, RarityEnum rarity = RarityEnum.Common, params string[] mods) =>
        Give(new ItemFactory(Stuff).CreateCommonEquipmentItem(key, rarity, mods, blacksmithLevel: 1, Player.IdGenerator, Player.Random));

    /// <summary>Sets currencies and resources to exactly the amounts of a price, and adds the required items.</summary>
    public void Fund(Price price)
    {
        foreach (var units in price.PriceUnits.OfType<CurrencyPriceUnit>().GroupBy(unit => unit.CurrencyType))
            Set(units.Key, units.Sum(unit => unit.Amount));
        foreach (var units in price.PriceUnits.OfType<ResourcePriceUnit>().GroupBy(unit => unit.ResourceType))
            Set(units.Key, units.Sum(unit => unit.Amount));
        foreach (ItemPriceUnit unit in price.PriceUnits.OfType<ItemPriceUnit>())
            Give<Item>(unit.ItemKey, unit.Amount);
    }

    /// <summary>Describes wallet, warehouse and reserved mods as a text, so that a test can find out whether they have changed.</summary>
    public string DescribeHoldings()
    {
        // The items are sorted by ID, because their order changes at login.
        IEnumerable<Item> items =
            Holders.SelectMany(holder => holder.Items).OrderBy(item => item.Id).Concat(Player.Workshop.ReservedMods.Values);
        IEnumerable<int> capacities = Holders.OfType<LimitedItemsHolder>().Select(holder => holder.Capacity);
        return string.Join('\n', Player.Wallet, capacities.ToStringFull(), ItemMessageFactory.Create(items, Stuff).ToStringFull());
    }

    private ItemsHolder[] Holders =>
    [
        Player.Inventory.GeneralInventory, Player.Inventory.EquipmentInventory,
        Player.Inventory.TalismansInventory, Player.Inventory.QuestInventory,
    ];

    private T Give<T>(T item) where T : Item
    {
        Player.Inventory.Put(item, force: true);
        return (T)(item is StackableItem ? Player.Inventory.Get(item.Key) : Player.Inventory.Get(item.Id));
    }
}
