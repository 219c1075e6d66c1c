namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>Creates items from their keys in the tables.</summary>
public sealed partial class ItemFactory(IStuff stuff)
{
    private readonly IStuff stuff = stuff ?? throw new ArgumentNullException(nameof(stuff));

    /// <summary>
    /// Creates an item. The table that contains the key determines its kind. Common equipment also needs a rarity and mods, so this method
    /// cannot create it.
    /// </summary>
    public Item Create(string key, int amount, IdGenerator idGenerator, int blacksmithLevel, Random random)
    {
        if (string.IsNullOrEmpty(key)) throw new ArgumentException(nameof(key));
        ArgumentOutOfRangeException.ThrowIfLessThan(amount, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(blacksmithLevel, 1);
        ArgumentNullException.ThrowIfNull(random);

        if (Owns<StuffQuestItems>()) return CreateQuestItem(key, amount, idGenerator);
        if (Owns<StuffCraftMaterial>()) return CreateCraftMaterialItem(key, amount, idGenerator);
        if (Owns<CraftModKeyTable>()) return CreateModItem(key, amount, idGenerator);
        if (Owns<ChestKey>()) return CreateChestItem(key, amount, idGenerator);
        if (Owns<TavernContracts>()) return CreateContractItem(key, amount, idGenerator);
        if (Owns<TalismanKeys>()) return CreateTalismanItem(key, idGenerator, random, level: 1);
        if (Owns<CraftNaniteKeys>()) return CreateNaniteItem(key, amount, idGenerator);
        if (!Owns<StuffEquipUniqueKeys>()) return CreateBlueprintItem(key, amount, idGenerator);

        if (amount > 1)
            throw new InvalidOperationException($"Trying to create EquipmentItem like a Stackable one with quantity of {amount}");
        return CreateUniqueEquipmentItem(key, blacksmithLevel, idGenerator, random);

        bool Owns<T>() where T : BaseItem => stuff.Get<T>().WithKey(key).SingleOrDefault() is not null;
    }

    public QuestItem CreateQuestItem(string key, int amount, IdGenerator idGenerator) =>
        BuildQuestItem(RowOf<StuffQuestItems>(key, stuff), idGenerator.GenerateItemId(), amount, stuff.GlobalVariables.Car.EquipmentWeight);

    public CraftItem CreateCraftMaterialItem(string key, int amount, IdGenerator idGenerator) =>
        BuildMaterial(RowOf<StuffCraftMaterial>(key, stuff), idGenerator.GenerateItemId(), amount);

    public ModItem CreateModItem(string key, int amount, IdGenerator idGenerator) =>
        BuildMod(RowOf<CraftModKeyTable>(key, stuff, "CraftModsTable"), idGenerator.GenerateItemId(), amount, stuff);

    public ChestItem CreateChestItem(string key, int amount, IdGenerator idGenerator) =>
        BuildChest(RowOf<ChestKey>(key, stuff), idGenerator.GenerateItemId(), amount);

    public ContractItem CreateContractItem(string key, int amount, IdGenerator idGenerator)
    {
        TavernContracts row = RowOf<TavernContracts>(key, stuff);
        if (row.Rarity == RarityEnum.None) throw BadContract(nameof(row.Rarity), $"{row.Rarity}");
        if (string.IsNullOrEmpty(row.ContentKey)) throw BadContract(nameof(row.ContentKey), "empty");
        if (row.SalvageSoft < 0) throw BadContract(nameof(row.SalvageSoft), $"negative ({row.SalvageSoft})");

        return BuildContract(row, idGenerator.GenerateItemId(), amount, stuff);

        static InvalidDataException BadContract(string column, string value) =>
                new($"TavernContracts map {column} property value can not be {value}");
    }

    public NaniteItem CreateNaniteItem(string key, int count, IdGenerator idGenerator) =>
        BuildNanite(key, idGenerator.GenerateItemId(), count, stuff);

    public BlueprintItem CreateBlueprintItem(string key, int amount, IdGenerator idGenerator) =>
        BuildBlueprint(stuff.GetBlueprint(key), idGenerator.GenerateItemId(), amount, stuff);

    /// <summary>Copies an item and gives the copy a new ID.</summary>
    public T Clone<T>(T source, IdGenerator idGenerator) where T : Item
    {
        var copy = (T)source.Clone();
        copy.SetId(idGenerator.GenerateItemId());
        return copy;
    }

    private static T RowOf<T>(string key, IStuff stuff, string? tableName = null) where T : BaseItem =>
        stuff.Get<T>().Find(key) ?? throw new MissingRowException($"Key {key} not found in {tableName ?? typeof(T).Name}");

    private static QuestItem BuildQuestItem(StuffQuestItems row, ulong id, int count, int weight) =>
        new(id, row.Key, row.Rarity, row.GraphicsKey, row.Category, count, weight);

    private static CraftItem BuildMaterial(StuffCraftMaterial row, ulong id, int count) =>
        new(id, row.Key, row.MaterialType.ToString(), row.BlacksmithExp, count, row.Rarity, row.Weight, canBeDestroyed: true);

    private static ModItem BuildMod(CraftModKeyTable row, ulong id, int count, IStuff stuff) =>
        new(id, row.Key, row.ModType, count, row.Rarity, stuff.GlobalVariables.Car.ModWeight, canBeRecycled: true, canBeDestroyed: true,
            GetBaseModBonuses(row.Key, stuff));

    private static ChestItem BuildChest(ChestKey row, ulong id, int count) =>
        new(id, row.Key, count, row.Rarity, row.Weight, canBeRecycled: true, canBeDestroyed: true, row.GraphicsKey, row.ForcePut == 1);

    private static ContractItem BuildContract(TavernContracts row, ulong id, int count, IStuff stuff) =>
        new(
            id, row.Key, row.Rarity, row.GraphicsKey, weight: stuff.GlobalVariables.Car.EquipmentWeight, count, canBeRecycled: true,
            canBeDestroyed: true, row.SalvageSoft, row.ContentKey);

    private static NaniteItem BuildNanite(string key, ulong id, int count, IStuff stuff)
    {
        CraftNaniteKeys row = stuff.Get<CraftNaniteKeys>().Find(key) ?? throw new KeyNotFoundException($"Cannot find nanite `{key}`.");
        Dictionary<StatType, decimal> stats = stuff.Get<CraftNaniteEffects>().WithKey(key)
            .Where(effect => effect.Effect != 0)
            .ToDictionary(effect => effect.StatAffected, effect => effect.Effect);
        return new NaniteItem(id, key, row.Group, row.ArtKey, row.Rarity, weight: 1, stats, count, canBeDestroyed: true);
    }

    private static BlueprintItem BuildBlueprint(IBlueprintMap row, ulong id, int count, IStuff stuff) =>
        new(
            id, row.Key, row.Rarity, weight: stuff.GlobalVariables.Car.BlueprintWeight, count, row.SalvageSoft, receiptKey: row.Key,
            product: ProductFactory.Create(row, stuff), stuff.Get<CraftEquipmentBlueprintsMap>().Find(row.Key)?.ModAmount ?? 0);
}
