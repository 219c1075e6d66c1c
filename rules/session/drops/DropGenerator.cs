namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Turns rows that name a drop into loot. It gives the player nothing: the caller does that.</summary>
/// <param name="stuff">The tables.</param>
/// <param name="player">Gives the ids, the blacksmith's level, and the generator that picks from drop tables.</param>
/// <param name="itemFactory">Makes the items.</param>
/// <param name="random">Rolls the stats of talismans and unique equipment.</param>
public sealed class DropGenerator(IStuff stuff, Player player, ItemFactory itemFactory, Random random)
{
    /// <summary>One item; the amount is the size of its stack and means nothing to what does not stack.</summary>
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

    /// <summary>One item or, for a drop table, as many draws from it as the amount says.</summary>
    public List<Item> GenerateItems(ItemDropType type, string key, int amount) =>
        type == ItemDropType.DTable
            ? [.. Enumerable.Range(0, Math.Max(0, amount)).Select(_ => GenerateFromTable(key))]
            : [GenerateItem(type, key, amount)];

    /// <summary>All that some rows give when each drops a number of times.</summary>
    public ServerSession.InventoryChangeDelta ProcessDrop(IEnumerable<IContainDrop> entries, int quantity)
    {
        if (quantity < 1) throw new ArgumentException(nameof(quantity));

        var haul = new Haul();
        foreach (IContainDrop entry in entries)
            Add(entry, quantity, haul);
        return new(haul.Resources, haul.Currencies, haul.Items, haul.Drawings);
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

    private void Add(IContainDrop entry, int quantity, Haul haul)
    {
        int total = checked(entry.Amount * quantity);
        switch (entry.DropType)
        {
            case ItemDropType.Resources:
                haul.Resources.CreateOrAdd(Enum.Parse<ResourceEnum>(entry.DropKey), total);
                break;
            case ItemDropType.Currency:
                haul.Currencies.CreateOrAdd(Enum.Parse<CurrencyEnum>(entry.DropKey), total);
                break;
            case ItemDropType.DTable:
                AddDraws(entry.DropKey, total, haul);
                break;
            case ItemDropType.Drawing:
                for (int i = 0; i < quantity; i++)
                    AddDrawing(entry, haul);
                break;
            default:
                for (int i = 0; i < quantity; i++)
                    haul.Add(GenerateItem(entry.DropType, entry.DropKey, entry.Amount));
                break;
        }
    }

    private void AddDraws(string tableKey, int draws, Haul haul)
    {
        for (int i = 0; i < draws; i++)
        {
            // A draw is never wasted on a drawing that the player knows or has just found.
            DropTable[] candidates =
                [.. stuff.Get<DropTable>().WithKey(tableKey).Where(row => row.Weight > 0 && !IsOwnedDrawing(row, haul))];
            if (candidates.Length == 0) return;

            Add(Pick(candidates), quantity: 1, haul);
        }
    }

    private void AddDrawing(IContainDrop entry, Haul haul)
    {
        if (IsOwnedDrawing(entry, haul))
            haul.Currencies.CreateOrAdd(CurrencyEnum.Hard, stuff.GlobalVariables.Shop.UnlockedDesignHardRefund);
        else
            haul.Drawings.Add(DrawingFactory.Create(entry.DropKey, stuff, new StuffHelper(stuff)));
    }

    private bool IsOwnedDrawing(IContainDrop entry, Haul haul) =>
        entry.DropType == ItemDropType.Drawing
        && (haul.Drawings.Exists(drawing => drawing.Key == entry.DropKey) || player.Workshop.IsReceiptUnlocked(entry.DropKey));

    /// <summary>What has dropped so far.</summary>
    private sealed class Haul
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
