namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>A craft in the history of the workshop.</summary>
public abstract record LogEntry(string DrawingKey);

/// <summary>A craft of anything except common equipment.</summary>
public sealed record CommonItemLogEntry(string DrawingKey) : LogEntry(DrawingKey);

/// <summary>A craft of common equipment.</summary>
public sealed record EquipmentItemLogEntry(string DrawingKey, RarityEnum Rarity) : LogEntry(DrawingKey);

/// <summary>The kind of a craft in the saved history of the workshop.</summary>
public enum LogEntryEnum
{
    CommonItemLogEntry = 0,
    EquipmentItemLogEntry = 1,
}
