using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>
/// The experience that a talisman gains from one sacrificed item of this rarity. A sacrificed talisman also transfers a part of its own
/// experience.
/// </summary>
public sealed record TalismanUpgradeExp(RarityEnum Rarity, int EquipBaseExperience, int TalismanBaseExperience);

/// <summary>Upgrades a talisman by sacrificing equipment and other talismans.</summary>
public interface ITalismanWindowModel
{
    IReadOnlyCollection<IRarityLevelsStuff> TalismanLevelsStuffs { get; }
    IReadOnlyModelItem<ITalismanItem?> CurrentTalisman { get; }

    /// <summary>The category of the items that the window lists: equipment or talismans.</summary>
    IReadOnlyModelItem<InventoryItemEnum> Tab { get; }
    IReadOnlyModelItem<bool> UpgradeInProcess { get; }
    IReadOnlyModelItem<bool> AnimationInProgress { get; }
    IReadOnlyList<TalismanUpgradeExp> TalismansUpgradeExp { get; }

    /// <summary>A factor from 0 to 1. A sacrificed talisman transfers this part of its own experience.</summary>
    float TalismanExpPenalty { get; }

    /// <summary>Returns the talisman's level together with the experience that each level requires.</summary>
    LevelContainer GetLevels(ITalismanItem talisman);

    /// <summary>Returns the experience that a sacrifice gives. The server uses the same calculation.</summary>
    int GetPoints(IItem sacrifice);

    /// <summary>Whether the item is being sacrificed in a running talisman upgrade. The response will remove it.</summary>
    bool IsSacrificed(ulong itemId);

    void SetTalisman(IItem? talisman, TalismanLocation location, ulong heroId);
    void ToUpgradeTalisman();
    void ShowEquipment();
    void ShowTalismans();
    void UpgradeTalisman(IReadOnlyList<ulong> sacrifices);
    void TutorialUpgradeTalisman(IReadOnlyList<ulong> sacrifices);
    void AnimationDone();
}

public interface ITalismanWindowModelInternal
{
    void InitializeLevelsStuff(IEnumerable<IRarityLevelsStuff> levels);
    void SetStartData(IEnumerable<TalismanUpgradeExp> experience, float penalty);
    void UpgradeTalismanDone();
    void TryOpenAddedStatsWindow();

    /// <summary>Resets the animation state when the player leaves the window before the animation has ended.</summary>
    void StopAnimation();
}
