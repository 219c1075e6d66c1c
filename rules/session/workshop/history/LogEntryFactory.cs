namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Reads the craft history back from the save.</summary>
public static class LogEntryFactory
{
    public static LogEntry Create(Save.LogEntry saveLogEntry) => (LogEntryEnum)saveLogEntry.Type switch
    {
        LogEntryEnum.CommonItemLogEntry => new CommonItemLogEntry(saveLogEntry.DrawingKey),
        LogEntryEnum.EquipmentItemLogEntry => new EquipmentItemLogEntry(saveLogEntry.DrawingKey, (RarityEnum)saveLogEntry.Rarity),
    };
}
