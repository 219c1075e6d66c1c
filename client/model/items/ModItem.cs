namespace Brassfold.Cinderlot.Model.Items;

public interface IModItem : IStackableItem, IRecyclableItem
{
    ModTypeEnum Type { get; }
    IModBonuses StatBonuses { get; }
}

/// <summary>A part that is built into equipment while it is crafted.</summary>
public sealed class ModItem(ulong id, string key, ModTypeEnum type, IModBonuses statBonuses, int weight, RarityEnum rarity, int count)
    : StackableItem(id, key, weight, rarity, count), IModItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Mod;

    public ModTypeEnum Type { get; } = type;

    public IModBonuses StatBonuses { get; } = statBonuses;

    public IReadOnlyModelItem<bool> CanBeRecycled { get; } = new ModelItem<bool>(true);
}
