namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>An entry in the history of what the player has crafted.</summary>
public abstract record LogEntry(string DrawingKey);

/// <summary>A history entry for crafting any item except common equipment.</summary>
public sealed record CommonItemLogEntry(string DrawingKey) : LogEntry(DrawingKey);

/// <summary>A history entry for crafting common equipment.</summary>
public sealed record EquipmentItemLogEntry(string DrawingKey, RarityEnum Rarity) : LogEntry(DrawingKey);

/// <summary>The kind of an entry in the saved crafting history.</summary>
public enum LogEntryEnum
{
    CommonItemLogEntry = 0,
    EquipmentItemLogEntry = 1,
}
