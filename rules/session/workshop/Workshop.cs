namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Contains the player's recipes, the unlocked rarities, the blacksmith and the mods selected for the next craft.</summary>
public sealed class Workshop
{
    public const int CraftHistoryCapacity = 50;

    private readonly OrderedDictionary<string, IReceipt> receipts = [];
    private readonly OrderedDictionary<int, ModItem> reservedMods = [];
    private readonly CraftHistoryLog craftHistory;
    private readonly IngameEvents ingameEvents;

    /// <summary>Creates the workshop of a new player.</summary>
    public Workshop(StuffHelper stuffHelper, IStuff stuff, IngameEvents ingameEvents)
        : this(level: 1, blacksmithLevel: 1, blacksmithExp: 0, [], [], [RarityEnum.Common], [], stuffHelper, stuff, ingameEvents)
    {
    }

    /// <summary>
    /// Creates the workshop from saved data and adapts it to the current tables. Raises the unlock events for all designs up to the
    /// workshop's level, even if the player has already unlocked them.
    /// </summary>
    public Workshop(
        int level, int blacksmithLevel, int blacksmithExp, IEnumerable<IDrawing> drawings, IEnumerable<IBlueprint> blueprints,
        IEnumerable<RarityEnum> rarities, IEnumerable<LogEntry> craftHistoryLog, StuffHelper stuffHelper, IStuff stuff,
        IngameEvents ingameEvents)
    {
        if (level < 1) throw new ArgumentException("Level can't be less than 1", nameof(level));
        if (blacksmithLevel < 1) throw new ArgumentException("Blacksmith level can't be less than 1", nameof(blacksmithLevel));
        if (blacksmithExp < 0) throw new ArgumentException("Blacksmith exp can't be negative", nameof(blacksmithExp));

        this.ingameEvents = ingameEvents;
        Level = level;
        Blacksmith = new Blacksmith(blacksmithLevel, blacksmithExp, stuffHelper);
        craftHistory = new CraftHistoryLog(CraftHistoryCapacity, craftHistoryLog);

        Rarities = stuffHelper.GetWorkshopRarities().Append(new(RarityEnum.Common, 1))
            .ToDictionary(rarity => rarity.Key, rarity => new RarityInfo(rarity.Key, isUnlocked: false, unlockLevel: rarity.Value));
        foreach (RarityEnum rarity in rarities)
            AddRarity(rarity);

        foreach (IReceipt receipt in drawings.Concat<IReceipt>(blueprints))
            AddReceipt(receipt);
        UnlockDesignsOfLevel(stuff, stuffHelper);
        RemoveDesignsAboveLevel(stuff);
        ListLockedMods(stuff);
    }

    public int Level { get; internal set; }

    public Blacksmith Blacksmith { get; }

    /// <summary>The designs and blueprint recipes by key. Some can be locked, for example the designs of mods.</summary>
    public IReadOnlyDictionary<string, IReceipt> Receipts => receipts;

    public IReadOnlyDictionary<RarityEnum, RarityInfo> Rarities { get; }

    /// <summary>
    /// The mods that the player has selected for the next equipment that he crafts, by slot. They are not in the warehouse, but are saved
    /// as a part of it.
    /// </summary>
    public IReadOnlyDictionary<int, ModItem> ReservedMods => reservedMods;

    public IEnumerable<string> ReservedModKeys => reservedMods.Values.Select(mod => mod.Key);

    /// <summary>The history of what the player has crafted recently, oldest first.</summary>
    public IReadOnlyCollection<LogEntry> CraftHistoryLog => craftHistory.LogEntries;

    public void AddReceipt(IReceipt receipt)
    {
        if (!receipts.TryAdd(receipt.Key, receipt)) throw new ArgumentException(receipt.GetType().Name + " already exists in receipts");
    }

    public void UnlockReceipt(string receiptKey)
    {
        if (!receipts.TryGetValue(receiptKey, out IReceipt? receipt)) throw new ArgumentException(receiptKey + " not found in receipts");

        receipt.Unlocked = true;
        if (receipt is IDrawing) ingameEvents.Invoke(new DrawingUnlockedIngameEvent(receiptKey));
        ingameEvents.Invoke(new RecipeReceivedIngameEvent(receiptKey));
    }

    /// <summary>
    /// Unlocks the recipe with this key. If the workshop does not contain it yet, the given recipe is added. Returns the recipe in the
    /// workshop.
    /// </summary>
    public IReceipt Learn(IReceipt receipt)
    {
        receipts.TryAdd(receipt.Key, receipt);
        UnlockReceipt(receipt.Key);
        return receipts[receipt.Key];
    }

    /// <summary>Locks a design and returns it. Returns null if the player does not have it.</summary>
    public IDrawing? Forget(string key)
    {
        if (receipts.GetValueOrDefault(key) is not IDrawing { Unlocked: true } drawing) return null;

        drawing.Unlocked = false;
        return drawing;
    }

    public bool IsReceiptUnlocked(string key) => receipts.TryGetValue(key, out IReceipt? receipt) && receipt.Unlocked;

    /// <summary>Returns a recipe. Throws an exception if it is locked.</summary>
    public IReceipt GetUnlockedReceipt(string key) =>
        receipts[key] is { Unlocked: true } receipt ? receipt : throw new InvalidOperationException(key + " receipt is not unlocked.");

    /// <summary>
    /// Returns the recipe of an item for the given rarity. Throws an exception if the recipe or the rarity is locked, or if there are too
    /// many reserved mods.
    /// </summary>
    public IReceipt GetEquipmentReceipt(string key, RarityEnum rarity)
    {
        IReceipt known = GetUnlockedReceipt(key);
        IReceipt receipt = known.LinkedReceipts.Prepend(known).First(each => ((EquipmentProduct)each.Product).Rarity == rarity);
        if (!Rarities[rarity].IsUnlocked) throw new InvalidOperationException($"Rarity {rarity} is not unlocked.");
        if (reservedMods.Count > receipt.ModsAmount)
        {
            throw new InvalidOperationException(
                $"ReservedMods count ({reservedMods.Count}) is more than drawing can apply ({receipt.ModsAmount})");
        }

        return receipt;
    }

    public void AddRarity(RarityEnum rarity) => Rarities[rarity].IsUnlocked = true;

    public void AddReservedMod(int index, ModItem modItem) => reservedMods.Add(index, modItem);

    public void RemoveReservedMod(int index) => reservedMods.Remove(index);

    /// <summary>Removes all reserved mods and returns them with their slots.</summary>
    public KeyValuePair<int, ModItem>[] TakeReservedMods()
    {
        KeyValuePair<int, ModItem>[] taken = [.. reservedMods];
        reservedMods.Clear();
        return taken;
    }

    public void AddCraftHistoryLogEntry(string drawingKey) => craftHistory.Add(new CommonItemLogEntry(drawingKey));

    public void AddCraftHistoryLogEntry(string drawingKey, RarityEnum rarity) =>
        craftHistory.Add(new EquipmentItemLogEntry(drawingKey, rarity));

    private void UnlockDesignsOfLevel(IStuff stuff, StuffHelper stuffHelper)
    {
        foreach (string key in stuffHelper.GetUnlockedDrawings(Level))
            Learn(receipts.GetValueOrDefault(key) ?? DrawingFactory.Create(key, stuff, stuffHelper));
    }

    private void RemoveDesignsAboveLevel(IStuff stuff)
    {
        // Removes the designs that need a higher workshop level. For items and equipment, this only works if the RecipeKey is the same as
        // the key of the design. Players keep all other designs, although their workshop level is too low.
        IEnumerable<string> keys =
        [
            .. stuff.Get<CraftItemTable>().Where(row => row.ForgeLevel > Level).Select(row => row.RecipeKey),
            .. stuff.Get<CraftEquipmentTable>().Where(row => row.ForgeLevel > Level).Select(row => row.RecipeKey),
            .. stuff.Get<CraftCarUpgradeTable>().Where(row => row.ForgeLevel > Level).Select(row => row.Key),
        ];
        foreach (string key in keys)
            receipts.Remove(key);
    }

    // Adds the locked recipes of mods, because the client shows them, too.
    private void ListLockedMods(IStuff stuff)
    {
        foreach (CraftItemTable row in stuff.Get<CraftItemTable>())
        {
            if (row.DrawingType == DrawingType.Mod && !receipts.ContainsKey(row.Key)) AddReceipt(DrawingFactory.Create(row, stuff));
        }
    }
}
