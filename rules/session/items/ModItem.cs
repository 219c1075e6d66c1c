namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of mods. A mod gives its affixes to the equipment that is crafted with it.</summary>
public sealed class ModItem(
    ulong id, string key, ModTypeEnum type, int count, RarityEnum rarity, int weight, bool canBeRecycled, bool canBeDestroyed,
    AffixBonuses modBonuses)
    : StackableItem(id, key, rarity, weight, count), IRecyclableItem, IDestroyableItem
{
    public override InventoryItemEnum ItemType => InventoryItemEnum.Mod;

    public ModTypeEnum Type => type;

    public AffixBonuses ModBonuses => modBonuses;

    public bool CanBeRecycled => canBeRecycled;

    public bool CanBeDestroyed => canBeDestroyed;
}
