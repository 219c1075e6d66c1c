namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One entry of a chest's contents, such as an item, a currency or a drop table.</summary>
public sealed class ChestContent : BaseItem, IChestContent, IContainDrop
{
    [Indexed]
    [RefersTo<ChestKey>(OnlyWarns = true)]
    public string Key { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";

    [DataName("DropAmount")]
    public int Amount { get; init; }

    /// <summary>
    /// The position of the entry in the displayed list of the chest's best contents. The list begins with the lowest number. An entry with
    /// 0 is not in the list.
    /// </summary>
    public int PresentationImportance { get; init; }

    public IReadOnlyList<ItemDropType> ForbiddenTypes => [];
}
