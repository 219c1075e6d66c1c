namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>An object that gives a drop to players.</summary>
public interface IContainDrop
{
    ItemDropType DropType { get; }
    string DropKey { get; }
    int Amount { get; }

    /// <summary>The types of drops that the table must not contain.</summary>
    IReadOnlyList<ItemDropType> ForbiddenTypes { get; }
}
