namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One outcome of a weighted pick among drops.</summary>
public sealed class DropTable : BaseItem, IChestContent, IContainDrop
{
    [Indexed]
    public string Key { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";
    public int Amount { get; init; }

    /// <summary>How likely the row is drawn, beside the others with its key.</summary>
    public int Weight { get; init; }

    /// <summary>Above 0, it is shown among the best outcomes; the lowest comes first.</summary>
    public int PresentationImportance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
