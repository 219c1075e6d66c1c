namespace Brassfold.Cinderlot.Model.Items;

public interface IModItem : IStackableItem, IRecyclableItem
{
    ModTypeEnum Type { get; }
    IModBonuses StatBonuses { get; }
}

/// <summary>A mod, which the player can add to equipment while he crafts it.</summary>
public sealed class ModItem(ulong id, string key, ModTypeEnum type, IModBonuses statBonuses, int weight, RarityEnum rarity, int count)
    : StackableItem(id, key, weight, rarity, count), IModItem
{
    public override InventoryItemEnum EnumType => InventoryItemEnum.Mod;

    public ModTypeEnum Type { get; } = type;

    public IModBonuses StatBonuses { get; } = statBonuses;

    public IReadOnlyModelItem<bool> CanBeRecycled { get; } = new ModelItem<bool>(true);
}
