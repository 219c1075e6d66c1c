/*
 * Builds the resource paths of icons, portraits and effects from item keys and enum values. The
 * methods just compose strings and do not check that an image exists; the sprite methods of this
 * class pass several of the paths to GetSprite. GetProductIconPath picks the rule that fits a
 * workshop product, and the rules differ in which words of the key they keep.
 */
using Brassfold.Cinderlot.Model.Workshop;

namespace Brassfold.Cinderlot.ViewModel;

public static partial class Helper
{
    /// <summary>
    /// Shared by stat icons and mod item icons, which must therefore use the same image names. For
    /// example, the item key "mod_armor_rare" gives "armor", and a key without an underscore is
    /// used whole.
    /// </summary>
    private const string ModIcons = "Textures/ForTesting/Mods/";

    /// <summary>
    /// GetCarLook repeats this list by remainder: index 5 gives 5 % 4 = 1, "pickup". Reordering or
    /// extending it changes the look of existing cars. A negative index can throw.
    /// </summary>
    private static readonly string[] CarLooks = ["jeep", "pickup", "van", "buggy"];

    /// <summary>
    /// ChargeItemViewModel writes the same folder out itself, so both must change if the folder
    /// moves.
    /// </summary>
    public static string GetInventoryIconPath(string graphicsKey) => "Textures/Inventory/" + graphicsKey;

    public static string GetResourceIconPath(ResourceEnum resource) => "Textures/Icons/Resource/" + resource.LowerName();

    public static string GetCurrencyIconPath(CurrencyEnum currency) => "Textures/Icons/CurrenciesCellView/" + currency.LowerName();

    public static string GetOfferCurrencyIconPath(CurrencyEnum currency) =>
        "Textures/Icons/CurrenciesOfferCellView/" + currency.LowerName();

    public static string GetModIconPath(string statKey) => ModIcons + statKey.ToLowerInvariant();

    /// <summary>Returns the image path of a mod. The name of the image is the second word of the mod's key.</summary>
    public static string GetModItemIconPath(string itemKey) => ModIcons + (itemKey.Split('_').ElementAtOrDefault(1) ?? itemKey);

    /// <summary>Returns the image path of a material. All rarities of a material have the same image.</summary>
    public static string GetCraftItemIconPath(string itemKey)
    {
        string[] words = itemKey.Split('_');
        // The last word is dropped if it is a rarity in lower case: "steel_plate_rare" becomes
        // "steel_plate", while "steel_plate" stays as it is. Split returns at least one element,
        // so the last word exists even for an empty key.
        bool endsInRarity = Enum.GetValues<RarityEnum>().Any(rarity => rarity.LowerName() == words[^1]);
        return GetInventoryIconPath(endsInRarity ? string.Join('_', words[..^1]) : itemKey);
    }

    public static string GetCarUpgradeIconPath(CarStatsEnum stat) => GetCarUpgradeIconPath(stat.LowerName());

    public static string GetCarUpgradeIconPath(string graphicsKey) => "Textures/ForTesting/CarUpgrade/carupgrade_" + graphicsKey;

    /// <summary>Returns the image name of a car. It depends on the car's position in the garage.</summary>
    public static string GetCarLook(int carIndex) => CarLooks[carIndex % CarLooks.Length];

    /// <summary>
    /// The first matching arm wins, so a product that is both unique and ordinary equipment must
    /// meet the unique arm first. That arm keeps two words of the key: "unique_axe_rare" gives
    /// "unique_axe". Null or an unknown product type throws.
    /// </summary>
    public static string GetProductIconPath(IProduct product) => product switch
    {
        IModProduct mod => GetModItemIconPath(mod.ItemKey),
        ICraftMaterialProduct material => GetCraftItemIconPath(material.ItemKey),
        ICarUpgradeProduct upgrade => GetCarUpgradeIconPath(upgrade.UpgradeType),
        IUniqueEquipmentProduct unique => GetInventoryIconPath(string.Join('_', unique.ItemKey.Split('_').Take(2))),
        IQuestItemProduct questItem => GetInventoryIconPath(questItem.GraphicsKey),
        IEquipmentProduct equipment => GetInventoryIconPath(equipment.ItemKey),
        _ => throw new NotSupportedException(),
    };

    public static string GetHeroSpritePath(string appearanceKey) => "Textures/CharacterSprites/Short/" + appearanceKey;

    public static string GetHeroIconSpritePath(string appearanceKey) => $"Textures/Characters/Portraits/{appearanceKey}_icon";

    /// <summary>
    /// Null means that Common has no effect, so callers must handle it. The enum name keeps its
    /// capitals here, as in "rarity_character_effect_Rare", unlike the lower-case names in the icon
    /// paths.
    /// </summary>
    public static string? GetRecruitRarityEffectTemplatePath(RarityEnum rarity) => rarity switch
    {
        RarityEnum.Common => null,
        RarityEnum.None => throw new ArgumentException($"{nameof(RarityEnum)}.{rarity} is not valid rarity", nameof(rarity)),
        _ => $"GUI_FX_prefabs/rarity_character_effect_{rarity}",
    };
}
