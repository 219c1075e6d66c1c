namespace Brassfold.Cinderlot.Model.Drop;

public interface IChestContent
{
    /// <summary>
    /// The chest or the drop table to which the row belongs. The rows for dismantled mods have a separate key for each rarity.
    /// </summary>
    string Key { get; }

    ItemDropType DropType { get; }

    /// <summary>The key of the item, currency, resource, hero or drop table.</summary>
    string DropKey { get; }

    /// <summary>The quantity of the dropped item, currency or resource. For a drop table, the number of draws from the table.</summary>
    int Amount { get; }

    decimal Chance { get; }

    /// <summary>
    /// The rank of the row in the list of valuable drops. The rows of a chest or of a drop table are sorted by it, starting with the lowest
    /// rank. Rows with a rank of 0 or less are not in this list.
    /// </summary>
    int PresentationImportance { get; }
}

/// <summary>One row of a chest or of a drop table.</summary>
public sealed record ChestContent(string Key, ItemDropType DropType, string DropKey, int Amount, decimal Chance, int PresentationImportance)
    : IChestContent;
