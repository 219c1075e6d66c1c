namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One possible result of a random drop.</summary>
public sealed class DropTable : BaseItem, IChestContent, IContainDrop
{
    [Indexed]
    public string Key { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";
    public int Amount { get; init; }

    /// <summary>The chance that this row is drawn, relative to the other rows with the same key.</summary>
    public int Weight { get; init; }

    /// <summary>
    /// The position of the item in the displayed list of the best possible results. The list begins with the lowest number. An item with 0
    /// is not in the list.
    /// </summary>
    public int PresentationImportance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
