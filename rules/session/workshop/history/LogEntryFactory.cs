/*
 * Turns a saved log entry into the matching LogEntry record, chosen by its saved type number.
 */
namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Restores the craft history from saved records.</summary>
public static class LogEntryFactory
{
    /// <summary>
    /// The number is cast straight to the enum, so renumbering LogEntryEnum would change how
    /// existing saves load.
    /// </summary>
    public static LogEntry Create(Save.LogEntry saveLogEntry) => ((LogEntryEnum)saveLogEntry.Type).OrThrow(NotSupported) switch
    {
        LogEntryEnum.CommonItemLogEntry => new CommonItemLogEntry(saveLogEntry.DrawingKey),
        LogEntryEnum.EquipmentItemLogEntry => new EquipmentItemLogEntry(saveLogEntry.DrawingKey, (RarityEnum)saveLogEntry.Rarity),
    };

    private static NotSupportedException NotSupported(LogEntryEnum type) => new($"Creating LogEntry of type {type} is not supported");
}
