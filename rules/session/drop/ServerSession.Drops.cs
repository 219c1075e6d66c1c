namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    private DropGenerator Drops => new(stuff, modelPlayer, itemFactory, random);

    /// <inheritdoc cref="DropGenerator.GenerateItem"/>
    internal Item GenerateItem(ItemDropType type, string key, int amount) => Drops.GenerateItem(type, key, amount);

    /// <inheritdoc cref="DropGenerator.GenerateItems"/>
    internal List<Item> GenerateItems(ItemDropType type, string key, int amount) => Drops.GenerateItems(type, key, amount);

    /// <inheritdoc cref="DropGenerator.ProcessDrop"/>
    internal InventoryChangeDelta ProcessDrop(IEnumerable<IContainDrop> entries, int quantity) => Drops.ProcessDrop(entries, quantity);

    /// <summary>Returns the contents of the given chests. The caller must remove the chests and give the contents to the player.</summary>
    internal InventoryChangeDelta RecycleChestItem(ChestItem chestItem, int quantity) => Recycler.YieldOf(chestItem, quantity);

    /// <summary>
    /// Updates the client after a workshop design was unlocked. The player can no longer get this design from chests, so their possible
    /// contents and chances have changed.
    /// </summary>
    private void OnDrawingUnlockedIngameEvent(IngameEvent ingameEvent)
    {
        // While a workshop is loaded, it raises this event for each design that its level unlocks. At that time, there is no player yet.
        if (modelPlayer is null || ingameEvent is not DrawingUnlockedIngameEvent { Param: string drawingKey }) return;

        string[] chests = [.. stuff.Get<ChestContent>().Where(row => row.DropKey == drawingKey).Select(row => row.Key).Distinct()];
        string[] tables = [.. stuff.Get<DropTable>().Where(row => row.DropKey == drawingKey).Select(row => row.Key).Distinct()];
        if (chests.Length + tables.Length > 0)
            Send(Pushes.UpdateDrawingChestContent, ChestDropStuffResponseFactory.GetActualChestContent(chests, tables, stuff, modelPlayer));
    }
}
