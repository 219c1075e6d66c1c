namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One outcome of a weighted pick among drops.</summary>
public sealed class DropTable : BaseItem, IChestContent, IContainDrop
{
    [Indexed]
    public string Key { get; init; } = "";

    public ItemDropType DropType { get; init; }
    public string DropKey { get; init; } = "";
    public int Amount { get; init; }
    public int Weight { get; init; }
    public int PresentationImportance { get; init; }

    // Nobody could open the chest.
    public IReadOnlyList<ItemDropType> ForbiddenTypes => [ItemDropType.CommonEquipment, ItemDropType.Character];
}
