/*
 * Crafting material whose type, experience and destroy flag are set once in the constructor, while
 * the inherited count can change.
 */
namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A stack of material that the player uses up when he crafts or reforges items.</summary>
public sealed class CraftItem : StackableItem, IDestroyableItem
{
    public CraftItem(ulong id, string key, string type, float blacksmithExp, int count, RarityEnum rarity, int weight, bool canBeDestroyed)
        : base(id, key, rarity, weight, count)
    {
        if (string.IsNullOrEmpty(type)) throw new ArgumentException("Type can't be empty", nameof(type));
        // The base constructor has already checked the key, rarity, weight and count by now. A
        // count of 0 passes there, but an experience of 0 throws here.
        if (blacksmithExp <= 0) throw new ArgumentException("BlacksmithExp must be positive", nameof(blacksmithExp));

        Type = type;
        BlacksmithExp = blacksmithExp;
        CanBeDestroyed = canBeDestroyed;
    }

    public override InventoryItemEnum ItemType => InventoryItemEnum.CraftItem;

    public string Type { get; }

    public float BlacksmithExp { get; }

    public bool CanBeDestroyed { get; }
}
