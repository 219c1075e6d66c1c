namespace Brassfold.Cinderlot.Lib;

/// <summary>Reads the levels of the workshop, the blacksmith and the vendor, and the workshop's recipes, from the tables.</summary>
public sealed class StuffHelper(IStuff stuff)
{
    /// <summary>The experience for a blacksmith level that the table does not contain. No player can reach it.</summary>
    private const int UnreachableExperience = int.MaxValue - 1;

    private readonly IStuff stuff = stuff ?? throw new ArgumentNullException(nameof(stuff));

    private IEnumerable<ICraftTable> Designs =>
        [.. stuff.Get<CraftItemTable>(), .. stuff.Get<CraftEquipmentTable>(), .. stuff.Get<CraftCarUpgradeTable>()];

    private Table<ShopShopKeeperTable> VendorLevels => stuff.Get<ShopShopKeeperTable>();

    public List<CraftTypesRecipesTable> GetCraftEquipmentRecipesByRarity(string equipmentType, RarityEnum rarity) =>
        [.. stuff.Get<CraftTypesRecipesTable>().WithKey(equipmentType).Where(row => row.Rarity == rarity)];

    public int GetMaxBlacksmithLevelExperience(int blacksmithLevel) =>
        blacksmithLevel > GetBlacksmithMaxLevel() ? UnreachableExperience : stuff.Get<BlacksmithDataTable>().Row(blacksmithLevel).ExpAmount;

    public int GetBlacksmithMaxLevel() => stuff.Get<BlacksmithDataTable>().Max(row => row.Level);

    /// <summary>The rarity that this workshop level unlocks, or <see cref="RarityEnum.None"/>.</summary>
    public RarityEnum GetWorkshopUpgradeUnlockedRarity(int level) =>
        GetWorkshopRarities().Where(rarity => rarity.Value == level).Select(rarity => rarity.Key).SingleOrDefault(RarityEnum.None);

    /// <summary>The workshop level that unlocks each rarity from uncommon to legendary.</summary>
    public IReadOnlyDictionary<RarityEnum, int> GetWorkshopRarities() => stuff.GlobalVariables.Craft.Values;

    public int GetMaxWorkshopLevel() =>
        stuff.Get<CityBuildingsUpgradeCost>().WithKey(BuildingUpgradeType.Workshop).Max(row => row.BuildingLevel);

    /// <summary>Returns the type of each workshop design by the design's key. Part of the public API.</summary>
    public Dictionary<string, DrawingType> GetDrawings() => Designs.ToDictionary(row => row.Key, row => row.DrawingType);

    /// <summary>
    /// The designs that the workshop levels up to this one unlock. Designs with forge level 0 are unlocked in other ways.
    /// </summary>
    public IEnumerable<string> GetUnlockedDrawings(int level) =>
        Designs.Where(row => row.ForgeLevel >= 1 && row.ForgeLevel <= level).Select(row => row.Key);

    public int GetVendorLevel(float experience) => VendorLevels.Where(row => row.Experience <= experience).Max(row => row.Level);

    public int GetMaxVendorExperience() => VendorLevels.OrderBy(row => row.Level).Last().Experience;

    public int GetVendorLevelExperienceRequired(int level) => VendorLevels.Row(level).Experience;

    /// <summary>The sum of the bonuses of all vendor levels up to this one.</summary>
    public Dictionary<VendorBonus, float> GetVendorBonuses(int level)
    {
        Dictionary<VendorBonus, float> bonuses = [];
        foreach (ShopShopKeeperTable row in VendorLevels.Where(row => row.BonusType != VendorBonus.None && row.Level <= level))
            bonuses.CreateOrAdd(row.BonusType, row.BonusAmount);
        return bonuses;
    }

    public KeyValuePair<VendorBonus, float> GetVendorBonus(int level)
    {
        ShopShopKeeperTable row = VendorLevels.WithKey(level).Single();
        return new(row.BonusType, row.BonusAmount);
    }
}
