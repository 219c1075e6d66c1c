namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>Creates a common item with random values. Each slot of each mod gives one affix.</summary>
    public EquipmentItem CreateCommonEquipmentItem(
        string key, RarityEnum rarity, IEnumerable<string> modKeys, int blacksmithLevel, IdGenerator idGenerator, Random random) =>
        new CommonItemBuilder(stuff, key, rarity, blacksmithLevel).CreateNewItem(modKeys, random, idGenerator);

    /// <summary>Creates a common item with the given affixes and the lowest base stats. Nothing is random.</summary>
    public EquipmentItem CreateCommonEquipmentItem(
        string key, RarityEnum rarity, int blacksmithLevel, IdGenerator idGenerator, IEnumerable<AffixInfo> configuredMods) =>
        new CommonItemBuilder(stuff, key, rarity, blacksmithLevel).CreateCustom(configuredMods, idGenerator);

    /// <summary>Creates a unique item with random values.</summary>
    public EquipmentItem CreateUniqueEquipmentItem(string key, int blacksmithLevel, IdGenerator idGenerator, Random random) =>
        new UniqueItemBuilder(stuff, key, blacksmithLevel).CreateNew(idGenerator, random);

    /// <summary>Creates a unique item with the given affixes and the lowest power. Nothing is random.</summary>
    public EquipmentItem CreateUniqueEquipmentItem(
        string key, int blacksmithLevel, IdGenerator idGenerator, IEnumerable<AffixInfo> configuredAffixes) =>
        new UniqueItemBuilder(stuff, key, blacksmithLevel).CreateCustom(configuredAffixes, idGenerator);

    /// <summary>
    /// Creates the item again with new random values and the current level of the blacksmith. It has the same ID. The source stays
    /// unchanged.
    /// </summary>
    public EquipmentItem ReforgeItem(EquipmentItem source, string? naniteKey, int blacksmithLevel, Random random)
    {
        if (source.IsReliquary) throw new InvalidOperationException("Reliquary item cannot be reforged");

        var kind = new EquipmentKind(source.Key, source.IsUnique, source.Rarity, blacksmithLevel);
        return CreateBuilder(kind, stuff).Reforge(source, naniteKey, random);
    }

    private static BaseItemBuilder CreateBuilder(EquipmentKind kind, IStuff stuff) => kind.IsUnique
        ? new UniqueItemBuilder(stuff, kind.Key, kind.BlacksmithLevel)
        : new CommonItemBuilder(stuff, kind.Key, kind.Rarity, kind.BlacksmithLevel);

    /// <summary>The properties that determine how an item is created.</summary>
    private readonly record struct EquipmentKind(string Key, bool IsUnique, RarityEnum Rarity, int BlacksmithLevel);
}
