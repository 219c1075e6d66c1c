namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    private static Workshop LoadWorkshop(Save.V9.Workshop record, ModelServices services)
    {
        return new Workshop(
            Math.Max(1, record.Level), blacksmithLevel: Math.Max(1, record.BlacksmithLevel), record.BlacksmithExp,
            record.Drawings.Distinct().WhereKnown("design", Exists)
                .Select(key => new Drawing(ReceiptOf(key), RarityOf(key)) { Unlocked = true }),
            record.Blueprints.Distinct().WhereKnown("blueprint", Exists).Select(key => new Blueprint(ReceiptOf(key)) { Unlocked = true }),
            record.Rarities.Select(rarity => (RarityEnum)rarity).Union(RaritiesOfLevel()),
            record.CraftHistoryLog.Select(LogEntryFactory.Create),
            services.StuffHelper, services.Stuff, services.IngameEvents);

        // An update of the tables may have moved a rarity to a level that the player has already reached.
        IEnumerable<RarityEnum> RaritiesOfLevel() =>
            from rarity in services.StuffHelper.GetWorkshopRarities()
            where rarity.Value >= 1 && rarity.Value <= record.Level
            select rarity.Key;

        bool Exists(string key) => ReceiptFactory.FindRow(key, services.Stuff) is not null;

        Receipt ReceiptOf(string key) => ReceiptFactory.Create(key, services.Stuff, services.StuffHelper);

        RarityEnum RarityOf(string key) => services.Stuff.Get<CraftEquipmentTable>().Find(key)?.Rarity ?? RarityEnum.None;
    }

    private static Save.V9.Workshop StoreWorkshop(Workshop workshop)
    {
        IReceipt[] unlocked = [.. workshop.Receipts.Values.Where(receipt => receipt.Unlocked)];
        return new Save.V9.Workshop
        {
            Level = workshop.Level,
            BlacksmithLevel = workshop.Blacksmith.Level,
            BlacksmithExp = workshop.Blacksmith.Experience,
            Drawings = { unlocked.OfType<IDrawing>().Select(drawing => drawing.Key) },
            Blueprints = { unlocked.OfType<IBlueprint>().Select(blueprint => blueprint.Key) },
            Rarities = { workshop.Rarities.Values.Where(info => info.IsUnlocked).Select(info => (int)info.Rarity) },
            CraftHistoryLog = { workshop.CraftHistoryLog.Select(StoreLogEntry) },
        };
    }

    private static Save.LogEntry StoreLogEntry(LogEntry entry) => entry is EquipmentItemLogEntry equipment
        ? new Save.LogEntry((int)LogEntryEnum.EquipmentItemLogEntry, entry.DrawingKey, (int)equipment.Rarity)
        : new Save.LogEntry { Type = (int)LogEntryEnum.CommonItemLogEntry, DrawingKey = entry.DrawingKey };
}
