namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>One craft that the workshop remembers.</summary>
public abstract record LogEntry(string DrawingKey);

/// <summary>A craft of anything but common equipment.</summary>
public sealed record CommonItemLogEntry(string DrawingKey) : LogEntry(DrawingKey);

/// <summary>A craft of common equipment.</summary>
public sealed record EquipmentItemLogEntry(string DrawingKey, RarityEnum Rarity) : LogEntry(DrawingKey);

/// <summary>The kind of an entry in the save.</summary>
public enum LogEntryEnum
{
    CommonItemLogEntry = 0,
    EquipmentItemLogEntry = 1,
}
