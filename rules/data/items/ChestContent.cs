namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One thing that a chest always holds.</summary>
public sealed class ChestContent : BaseItem, IChestContent, IContainDrop
{
    [Indexed]
    [RefersTo<ChestKey>(Harmless = true)]
    public string Key { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";

    [DataName("DropAmount")]
    public int Amount { get; init; }

    /// <summary>Above 0, it is shown among the best contents; the lowest comes first.</summary>
    public int PresentationImportance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
