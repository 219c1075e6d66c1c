using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>A level of the workshop, with the unlocks and the price of the next level.</summary>
public sealed record WorkshopLevel(int Level, RarityEnum NextRarity, IReadOnlyList<IReceipt> NextReceipts, IPrice? UpgradePrice);

/// <summary>Contains the player's recipes and sends all crafting requests.</summary>
public interface IWorkshopModel
{
    IReadOnlyModelItem<int> BlacksmithLevel { get; }

    /// <summary>The progress to the blacksmith's next level, from 0 to 1.</summary>
    IReadOnlyModelItem<float> BlacksmithLevelProgress { get; }
    IReadOnlyModelItem<bool> IsBlacksmithMaxLevel { get; }
    IReadOnlyModelItemList<IReadOnlyStat> BlacksmithBonuses { get; }
    IReadOnlyModelItem<IReadOnlyStat?> NextBlacksmithBonus { get; }

    /// <summary>
    /// The player's recipes, which are designs or blueprints. The recipes for mods are included even if they are locked.
    /// </summary>
    IReadOnlyModelItemList<IReceipt> Receipts { get; }
    IReadOnlyModelItemList<RarityButtonModel> Rarities { get; }

    /// <summary>The locked rarities, each with the workshop level that unlocks it.</summary>
    IReadOnlyModelItemList<KeyValuePair<RarityEnum, int>> LockedRarities { get; }

    IReadOnlyModelItem<int> CurrentLevel { get; }
    IReadOnlyModelItem<bool> IsMaxLevel { get; }
    IReadOnlyModelItem<int> MaxLevel { get; }
    IReadOnlyModelItem<RarityEnum> UpgradeUnlockedRarity { get; }
    IReadOnlyModelItemList<IReceipt> UpgradeUnlockedReceipts { get; }
    IReadOnlyModelItem<IPrice?> UpgradePrice { get; }
    IReadOnlyModelItem<bool> UpgradeInProgress { get; }

    IReadOnlyList<string> PrevEquipmentCraftModKeys { get; }
    string? PrevEquipmentCraftDrawingKey { get; }
    RarityEnum PrevEquipmentCraftRarity { get; }

    void Upgrade();

    /// <summary>Returns the possible stats of a crafted item, including the effect of the reserved mods.</summary>
    Task<IReadOnlyList<IReadOnlyStatIntervalBase>> GetCraftingEquipmentItemStats(string drawingKey, RarityEnum rarity);
    Task CraftItem(string drawingKey, int amount);
    Task UpgradeCar(string drawingKey);

    /// <summary>
    /// Crafts a piece of equipment with the mods that the server has reserved. <paramref name="modKeys"/> is only stored, so that the
    /// player can later craft the same item again.
    /// </summary>
    Task<IEquipmentItem?> CraftEquipmentItem(string drawingKey, RarityEnum rarity, IEnumerable<string> modKeys);
    Task ReserveMod(int index, string modItemKey);
    Task UnreserveMod(int index);
    Task ReleaseMods();
}

/// <summary>The members with which the client session updates the workshop, and its designs and blueprints.</summary>
public interface IWorkshopModelInternal
{
    IEnumerable<Drawing> Drawings { get; }
    IEnumerable<Blueprint> Blueprints { get; }

    void SetStartData(
        IEnumerable<RarityEnum> unlocked, IEnumerable<KeyValuePair<RarityEnum, int>> locked, WorkshopLevel level, int highestLevel);

    /// <summary>Replaces the known recipes with these recipes.</summary>
    void SetReceipts(IReadOnlyList<IReceipt> actual);
    void AddRangeDrawings(IEnumerable<Drawing> drawings);
    void RemoveDrawing(Drawing drawing);
    void AddRangeBlueprints(IEnumerable<Blueprint> blueprints);
    void AddRarity(RarityEnum rarity);
    void SetWorkshopUpgradeInfo(WorkshopLevel level);
    void SetBlacksmithLevelProgress(float value);
    void SetBlacksmith(int level, float levelProgress, bool isMaxLevel, IEnumerable<IStat> bonuses, IStat? nextBonus);
}
