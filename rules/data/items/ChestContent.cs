namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One entry of the fixed contents of a chest.</summary>
public sealed class ChestContent : BaseItem, IChestContent, IContainDrop
{
    [Indexed]
    [RefersTo<ChestKey>(OnlyWarns = true)]
    public string Key { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";

    [DataName("DropAmount")]
    public int Amount { get; init; }

    /// <summary>If this is above 0, the item is shown in the list of the best contents, which begins with the lowest number.</summary>
    public int PresentationImportance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
