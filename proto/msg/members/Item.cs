using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for each type of item, which sets only the fields of this type.</summary>
public sealed partial class Item
{
    /// <summary>Creates a stack of crafting material.</summary>
    public Item(ulong id, int rarity, float weight, string key, int count, float blacksmithExp, string type)
        : this(ItemEnum.CraftItem, id, rarity, weight, key, count)
    {
        BlacksmithExp = blacksmithExp;
        TypeString = type;
    }

    /// <summary>Creates a stack of mods.</summary>
    public Item(ulong id, int rarity, float weight, string key, int count, int type, ModBonuses? bonuses)
        : this(ItemEnum.ModItem, id, rarity, weight, key, count)
    {
        Slot = type;
        Bonuses = bonuses;
    }

    /// <summary>Creates equipment. The caller must set <see cref="ReforgeReceiptKey"/> separately.</summary>
    public Item(
        ulong id, int rarity, float weight, string key, int slot, string type, bool isUnique, string perkKey, string graphicsKey,
        IEnumerable<Stat>? stats, bool isLocked, bool isReliquary, IEnumerable<AffixItem>? affixes)
        : this(ItemEnum.EquipmentItem, id, rarity, weight, key, count: 0)
    {
        Slot = slot;
        TypeString = type;
        IsUnique = isUnique;
        PerkKey = perkKey;
        GraphicsKey = graphicsKey;
        IsLocked = isLocked;
        IsReliquary = isReliquary;
        if (stats is not null) Stats.AddRange(stats);
        if (affixes is not null) Affixes.AddRange(affixes);
    }

    /// <summary>Creates a stack of quest items.</summary>
    public Item(ulong id, int rarity, string graphicsKey, int category, float weight, string key, int count)
        : this(ItemEnum.QuestItem, id, rarity, weight, key, count)
    {
        GraphicsKey = graphicsKey;
        Category = category;
    }

    /// <summary>Creates a stack of chests.</summary>
    public Item(ulong id, int rarity, float weight, string key, int count, string graphicsKey, string animationKey)
        : this(ItemEnum.ChestItem, id, rarity, weight, key, count)
    {
        GraphicsKey = graphicsKey;
        AnimationKey = animationKey;
    }

    /// <summary>Creates a talisman.</summary>
    public Item(
        ulong id, int rarity, float weight, string key, IEnumerable<Stat>? stats, string graphicsKey, int level, int points,
        IEnumerable<string>? perks, int maxLevel, IEnumerable<TalismanShowingBonus>? talismanShowingBonuses, bool isLocked,
        int talismanGroup)
        : this(ItemEnum.TalismanItem, id, rarity, weight, key, count: 0)
    {
        Stats.AddRange(stats ?? []);
        GraphicsKey = graphicsKey;
        Level = level;
        Points = points;
        Perks.AddRange(perks ?? []);
        MaxLevel = maxLevel;
        TalismanShowingBonuses.AddRange(talismanShowingBonuses ?? []);
        IsLocked = isLocked;
        Category = talismanGroup;
    }

    /// <summary>Creates a stack of contracts.</summary>
    public Item(ulong id, int rarity, string graphicsKey, float weight, string key, int count)
        : this(ItemEnum.ContractItem, id, rarity, weight, key, count) => GraphicsKey = graphicsKey;

    /// <summary>Creates a stack of blueprints.</summary>
    public Item(ulong id, float weight, string key, int count, int rarity, string receiptKey, ReceptProduct? product, int modAmount)
        : this(ItemEnum.BlueprintItem, id, rarity, weight, key, count)
    {
        ReceiptKey = receiptKey;
        ReceptProduct = product;
        ModAmount = modAmount;
    }

    /// <summary>Creates a stack of nanites.</summary>
    public Item(ulong id, int rarity, string graphicKey, string group, int weight, string key, int count, IEnumerable<Stat> stats)
        : this(ItemEnum.NaniteItem, id, rarity, weight, key, count)
    {
        GraphicsKey = graphicKey;
        TypeString = group;
        Stats.AddRange(stats);
    }

    private Item(ItemEnum kind, ulong id, int rarity, float weight, string key, int count)
    {
        Type = (int)kind;
        Id = id;
        Rarity = rarity;
        Weight = weight;
        Key = key;
        Count = count;
    }
}
