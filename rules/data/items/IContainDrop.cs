namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>Something that grants a drop.</summary>
public interface IContainDrop
{
    ItemDropType DropType { get; }
    string DropKey { get; }
    int Amount { get; }

    /// <summary>The types of drop that its table may not use.</summary>
    IReadOnlyList<ItemDropType> ForbiddenTypes { get; }
}
