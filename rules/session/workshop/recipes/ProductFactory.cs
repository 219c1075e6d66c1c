/*
 * Maps a recipe row to the product it yields, looking up details such as rarity, slot or bonuses
 * in the table for that kind of item. The general Create picks an overload by the row's runtime
 * type. Item rows then branch on their DrawingType, while equipment rows go to CreateEquipment and
 * car upgrades are built from the row alone. Nothing is cached here, so each call builds a new
 * product.
 */
namespace Brassfold.Cinderlot.Lib.Model.Workshop;

/// <summary>Creates the product that a row of a design or blueprint table describes.</summary>
public static class ProductFactory
{
    /// <summary>
    /// Equipment rows yield the Common product here; callers that need another rarity use the
    /// overloads with a rarity parameter.
    /// </summary>
    public static Product Create(IReceiptMap receiptMap, IStuff stuff) => receiptMap switch
    {
        CraftItemTable row => Create(row, stuff),
        CraftItemBlueprintMap row => Create(row, stuff),
        CraftCarUpgradeTable row => Create(row),
        CraftEquipmentTable row => Create(row, RarityEnum.Common, stuff),
        CraftEquipmentBlueprintsMap row => Create(row, RarityEnum.Common, stuff),
        _ => throw new NotSupportedException($"{receiptMap.GetType().Name} is not supported"),
    };

    public static ItemProduct Create(CraftItemTable row, IStuff stuff) => CreateItem(row.Key, row.DrawingType, row.ItemKey, stuff);

    public static ItemProduct Create(CraftItemBlueprintMap row, IStuff stuff) => CreateItem(row.Key, row.DrawingType, row.ItemKey, stuff);

    public static CarUpgradeProduct Create(CraftCarUpgradeTable row) => new(row.Key, row.UpgradeType, row.Level, row.UpgradeAmount);

    /// <summary>
    /// The rarity comes from the caller because one row serves them all: ReceiptFactory calls this
    /// once per rarity with the same row.
    /// </summary>
    public static EquipmentProduct Create(CraftEquipmentTable row, RarityEnum rarity, IStuff stuff) =>
        CreateEquipment(row.EquipmentKey, rarity, stuff);

    public static EquipmentProduct Create(CraftEquipmentBlueprintsMap row, RarityEnum rarity, IStuff stuff) =>
        CreateEquipment(row.ItemKey, rarity, stuff);

    /// <summary>
    /// The receiptKey is used only in the error message, to show which row has the bad type; the
    /// product is looked up by itemKey.
    /// </summary>
    private static ItemProduct CreateItem(string receiptKey, DrawingType type, string itemKey, IStuff stuff)
    {
        // Equipment and CarUpgrade throw because their products come from other row types, through
        // the overloads above.
        return type.OrThrow(CannotParse) switch
        {
            DrawingType.Mod => CreateMod(itemKey, stuff),
            DrawingType.CraftMaterial => new CraftMaterialProduct(itemKey, stuff.Get<StuffCraftMaterial>().Row(itemKey).Rarity),
            DrawingType.UniqueEquipment => new UniqueEquipmentProduct(itemKey, stuff.Get<StuffEquipUniqueKeys>().Row(itemKey).Rarity),
            DrawingType.QuestItem => new QuestItemProduct(itemKey, stuff.Get<StuffQuestItems>().Row(itemKey).GraphicsKey),
            DrawingType.Equipment or DrawingType.CarUpgrade => throw CannotParse(type),
        };

        NotImplementedException CannotParse(DrawingType type) => new($"Can't parse drawing. Key: {receiptKey}, DrawingType: {type}");
    }

    private static ModProduct CreateMod(string key, IStuff stuff)
    {
        AffixBonuses bonuses = ItemFactory.GetBaseModBonuses(key, stuff);
        CraftModKeyTable mod = stuff.Get<CraftModKeyTable>().Row(key);
        return new ModProduct(key, mod.ModType, bonuses, mod.Rarity);
    }

    private static EquipmentProduct CreateEquipment(string key, RarityEnum rarity, IStuff stuff)
    {
        EquipmentCommonTable equipment = stuff.Get<EquipmentCommonTable>().Row(key);
        return new EquipmentProduct(key, equipment.Slot, equipment.Type, rarity);
    }
}
