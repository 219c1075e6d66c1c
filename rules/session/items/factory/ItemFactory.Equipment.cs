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

        var kind = new EquipmentKind(source.Key, source.IsUnique, source.Rarity, blacksmithLevel);
        return CreateBuilder(kind, stuff).Reforge(source, naniteKey, random);
    }

    private static BaseItemBuilder CreateBuilder(EquipmentKind kind, IStuff stuff) => kind.IsUnique
        ? new UniqueItemBuilder(stuff, kind.Key, kind.BlacksmithLevel)
        : new CommonItemBuilder(stuff, kind.Key, kind.Rarity, kind.BlacksmithLevel);

    /// <summary>What the pieces of one builder have in common.</summary>
    private readonly record struct EquipmentKind(string Key, bool IsUnique, RarityEnum Rarity, int BlacksmithLevel);
}
