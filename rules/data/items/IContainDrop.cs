namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A drop for players, which consists of a type, a key and an amount.</summary>
public interface IContainDrop
{
    ItemDropType DropType { get; }
    string DropKey { get; }
    int Amount { get; }

    /// <summary>The types of drops that the table must not contain.</summary>
    IReadOnlyList<ItemDropType> ForbiddenTypes { get; }
}
