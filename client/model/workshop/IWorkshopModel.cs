using Brassfold.Cinderlot.Model.Items;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Stats;

namespace Brassfold.Cinderlot.Model.Workshop;

/// <summary>A level of the workshop, with what the next one brings and costs.</summary>
public sealed record WorkshopLevel(int Level, RarityEnum NextRarity, IReadOnlyList<IReceipt> NextReceipts, IPrice? UpgradePrice);

/// <summary>The recipes that the player knows, and the one door through which he crafts.</summary>
public interface IWorkshopModel
{
    IReadOnlyModelItem<int> BlacksmithLevel { get; }

    /// <summary>From 0 to 1.</summary>
    IReadOnlyModelItem<float> BlacksmithLevelProgress { get; }
    IReadOnlyModelItem<bool> IsBlacksmithMaxLevel { get; }
    IReadOnlyModelItemList<IReadOnlyStat> BlacksmithBonuses { get; }
    IReadOnlyModelItem<IReadOnlyStat?> NextBlacksmithBonus { get; }

    /// <summary>Drawings and blueprints. Those of mods are listed even while they are locked.</summary>
    IReadOnlyModelItemList<IReceipt> Receipts { get; }
    IReadOnlyModelItemList<RarityButtonModel> Rarities { get; }

    /// <summary>Each with the level of the workshop that unlocks it.</summary>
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

    /// <summary>The ranges that a craft would roll in, with the mods that are reserved now.</summary>
    Task<IReadOnlyList<IReadOnlyStatIntervalBase>> GetCraftingEquipmentItemStats(string drawingKey, RarityEnum rarity);
    Task CraftItem(string drawingKey, int amount);
    Task UpgradeCar(string drawingKey);

    /// <summary>The server builds in the mods that it holds reserved; their keys are only remembered for a repeat.</summary>
    Task<IEquipmentItem?> CraftEquipmentItem(string drawingKey, RarityEnum rarity, IEnumerable<string> modKeys);
    Task ReserveMod(int index, string modItemKey);
    Task UnreserveMod(int index);
    Task ReleaseMods();
}

/// <summary>The workshop as the client session writes it.</summary>
public interface IWorkshopModelInternal
{
    IEnumerable<Drawing> Drawings { get; }
    IEnumerable<Blueprint> Blueprints { get; }

    void SetStartData(
        IEnumerable<RarityEnum> unlocked, IEnumerable<KeyValuePair<RarityEnum, int>> locked, WorkshopLevel level, int highestLevel);

    /// <summary>Comes to know exactly these recipes.</summary>
    void SetReceipts(IReadOnlyList<IReceipt> actual);
    void AddRangeDrawings(IEnumerable<Drawing> drawings);
    void Forget(Drawing drawing);
    void AddRangeBlueprints(IEnumerable<Blueprint> blueprints);
    void AddRarity(RarityEnum rarity);
    void SetWorkshopUpgradeInfo(WorkshopLevel level);
    void SetBlacksmithLevelProgress(float value);
    void SetBlacksmith(int level, float levelProgress, bool isMaxLevel, IEnumerable<IStat> bonuses, IStat? nextBonus);
}
