namespace Brassfold.Cinderlot.Model.Drop;

public interface IChestContent
{
    /// <summary>The chest or the drop table that the row belongs to.</summary>
    string Key { get; }

    ItemDropType DropType { get; }

    /// <summary>What drops: an item, a currency, a resource or a drop table.</summary>
    string DropKey { get; }

    /// <summary>Units, or draws from the drop table.</summary>
    int Amount { get; }

    decimal Chance { get; }

    /// <summary>Rank among the valuable drops, lowest first; 0 or less is never listed there.</summary>
    int PresentationImportance { get; }
}

/// <summary>One row of a chest or of a drop table.</summary>
public sealed record ChestContent(string Key, ItemDropType DropType, string DropKey, int Amount, decimal Chance, int PresentationImportance)
    : IChestContent;
