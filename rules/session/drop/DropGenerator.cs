namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>
/// Creates the items, currencies, resources and workshop designs that table rows describe. The caller must give them to the player.
/// </summary>
/// <param name="stuff">The tables.</param>
/// <param name="player">Provides the IDs, the workshop, and the random generator for drop tables.</param>
/// <param name="itemFactory">Creates the items.</param>
/// <param name="random">The random generator for the stats of talismans and unique equipment.</param>
public sealed class DropGenerator(IStuff stuff, Player player, ItemFactory itemFactory, Random random)
{
    /// <summary>
    /// Creates one item. If the item can be stacked, the amount is the size of the stack. For a drop table, the amount must be 1. For
    /// equipment and talismans, it is ignored.
    /// </summary>
    public Item GenerateItem(ItemDropType type, string key, int amount)
    {
        IdGenerator ids = player.IdGenerator;
        return type switch
        {
            ItemDropType.CraftItem => itemFactory.CreateCraftMaterialItem(key, amount, ids),
            ItemDropType.Talisman => itemFactory.CreateTalismanItem(key, ids, random, level: 1),
            ItemDropType.Mod => itemFactory.CreateModItem(key, amount, ids),
            ItemDropType.UniqueEquipment => itemFactory.CreateUniqueEquipmentItem(key, player.Workshop.Blacksmith.Level, ids, random),
            ItemDropType.QuestItem => itemFactory.CreateQuestItem(key, amount, ids),
            ItemDropType.Chest => itemFactory.CreateChestItem(key, amount, ids),
            ItemDropType.Blueprint => itemFactory.CreateBlueprintItem(key, amount, ids),
            ItemDropType.Contract => itemFactory.CreateContractItem(key, amount, ids),
            ItemDropType.Nanite => itemFactory.CreateNaniteItem(key, amount, ids),
            ItemDropType.DTable when amount == 1 => GenerateFromTable(key),
            ItemDropType.DTable =>
                throw new ArgumentException($"Failed generating item, can't generate DTable with amount {amount}. Key {key}"),
            ItemDropType.Currency or ItemDropType.CommonEquipment or ItemDropType.Resources or ItemDropType.Drawing
                or ItemDropType.Character =>
                throw new NotImplementedException($"Not implemented generation for type {type}"),
        };
    }

    /// <summary>Creates one item. If the type is a drop table, draws the given number of random items from the table.</summary>
    public List<Item> GenerateItems(ItemDropType type, string key, int amount) =>
        type == ItemDropType.DTable
            ? [.. Enumerable.Range(0, Math.Max(0, amount)).Select(_ => GenerateFromTable(key))]
            : [GenerateItem(type, key, amount)];

    /// <summary>Creates the drops that the given table rows define, each of them the given number of times.</summary>
    public ServerSession.InventoryChangeDelta ProcessDrop(IEnumerable<IContainDrop> entries, int quantity)
    {
        if (quantity < 1) throw new ArgumentException(nameof(quantity));

        var loot = new Loot();
        foreach (IContainDrop entry in entries)
            Add(entry, quantity, loot);
        return new(loot.Resources, loot.Currencies, loot.Items, loot.Drawings);
    }

    private Item GenerateFromTable(string key)
    {
        DropTable row = Pick(stuff.Get<DropTable>().WithKey(key));
        return GenerateItem(row.DropType, row.DropKey, row.Amount);
    }

    private DropTable Pick(IEnumerable<DropTable> rows)
    {
        DropTable picked = rows.GetRandomItemWithWeight(row => row.Weight, player.Random);
        return picked.DropType != ItemDropType.DTable
            ? picked
            : throw new OverflowException("You try create DTable element in DTable table, item key - " + picked.Key);
    }

    private void Add(IContainDrop entry, int quantity, Loot loot)
    {
        int total = checked(entry.Amount * quantity);
        switch (entry.DropType)
        {
            case ItemDropType.Resources:
                loot.Resources.CreateOrAdd(Enum.Parse<ResourceEnum>(entry.DropKey), total);
                break;
            case ItemDropType.Currency:
                loot.Currencies.CreateOrAdd(Enum.Parse<CurrencyEnum>(entry.DropKey), total);
                break;
            case ItemDropType.DTable:
                AddDraws(entry.DropKey, total, loot);
                break;
            case ItemDropType.Drawing:
                for (int i = 0; i < quantity; i++)
                    AddDrawing(entry, loot);
                break;
            default:
                for (int i = 0; i < quantity; i++)
                    loot.Add(GenerateItem(entry.DropType, entry.DropKey, entry.Amount));
                break;
        }
    }

    private void AddDraws(string tableKey, int draws, Loot loot)
    {
        for (int i = 0; i < draws; i++)
        {
            // Excludes designs that the player already has or has just found, so that no draw is wasted.
            DropTable[] candidates =
                [.. stuff.Get<DropTable>().WithKey(tableKey).Where(row => row.Weight > 0 && !IsOwnedDrawing(row, loot))];
            if (candidates.Length == 0) return;

            Add(Pick(candidates), quantity: 1, loot);
        }
    }

    private void AddDrawing(IContainDrop entry, Loot loot)
    {
        if (IsOwnedDrawing(entry, loot))
            loot.Currencies.CreateOrAdd(CurrencyEnum.Hard, stuff.GlobalVariables.Shop.UnlockedDesignHardRefund);
        else
            loot.Drawings.Add(DrawingFactory.Create(entry.DropKey, stuff, new StuffHelper(stuff)));
    }

    private bool IsOwnedDrawing(IContainDrop entry, Loot loot) =>
        entry.DropType == ItemDropType.Drawing
        && (loot.Drawings.Exists(drawing => drawing.Key == entry.DropKey) || player.Workshop.IsReceiptUnlocked(entry.DropKey));

    /// <summary>Collects the drops while they are created.</summary>
    private sealed class Loot
    {
        public Dictionary<ResourceEnum, float> Resources { get; } = [];

        public Dictionary<CurrencyEnum, int> Currencies { get; } = [];

        public List<Item> Items { get; } = [];

        public List<Drawing> Drawings { get; } = [];

        public void Add(Item item)
        {
            if (item is StackableItem stack && Items.Find(held => held.Key == item.Key) is StackableItem earlier) earlier.Add(stack.Count);
            else Items.Add(item);
        }
    }
}
