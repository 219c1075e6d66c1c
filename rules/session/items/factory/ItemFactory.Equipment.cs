namespace Brassfold.Cinderlot.Lib.Model;

public sealed partial class ItemFactory
{
    /// <summary>A new roll of common equipment, with one affix for each slot of each mod.</summary>
    public EquipmentItem CreateCommonEquipmentItem(
        string key, RarityEnum rarity, IEnumerable<string> modKeys, int blacksmithLevel, IdGenerator idGenerator, Random random) =>
        new CommonItemBuilder(stuff, key, rarity, blacksmithLevel).CreateNewItem(modKeys, random, idGenerator);

    /// <summary>Common equipment with given affixes and the lowest base stats; nothing is drawn.</summary>
    public EquipmentItem CreateCommonEquipmentItem(
        string key, RarityEnum rarity, int blacksmithLevel, IdGenerator idGenerator, IEnumerable<AffixInfo> configuredMods) =>
        new CommonItemBuilder(stuff, key, rarity, blacksmithLevel).CreateCustom(configuredMods, idGenerator);

    /// <summary>A new roll of a unique piece.</summary>
    public EquipmentItem CreateUniqueEquipmentItem(string key, int blacksmithLevel, IdGenerator idGenerator, Random random) =>
        new UniqueItemBuilder(stuff, key, blacksmithLevel).CreateNew(idGenerator, random);

    /// <summary>A unique piece with given affixes and the lowest power; nothing is drawn.</summary>
    public EquipmentItem CreateUniqueEquipmentItem(
        string key, int blacksmithLevel, IdGenerator idGenerator, IEnumerable<AffixInfo> configuredAffixes) =>
        new UniqueItemBuilder(stuff, key, blacksmithLevel).CreateCustom(configuredAffixes, idGenerator);

    /// <summary>The same piece under the same id, rolled anew by today's blacksmith. The source stays as it is.</summary>
    public EquipmentItem ReforgeItem(EquipmentItem source, string? naniteKey, int blacksmithLevel, Random random)
    {
        if (source.IsReliquary) throw new InvalidOperationException("Reliquary item cannot be reforged");

        BaseItemBuilder builder = source.IsUnique
            ? new UniqueItemBuilder(stuff, source.Key, blacksmithLevel)
            : new CommonItemBuilder(stuff, source.Key, source.Rarity, blacksmithLevel);
        return builder.Reforge(source, naniteKey, random);
    }
}
