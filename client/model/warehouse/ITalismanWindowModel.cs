using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Warehouse;

/// <summary>What one sacrificed item of a rarity gives a talisman.</summary>
public sealed record TalismanUpgradeExp(RarityEnum Rarity, int EquipBaseExperience, int TalismanBaseExperience);

/// <summary>Feeds equipment and other talismans to a talisman.</summary>
public interface ITalismanWindowModel
{
    IReadOnlyCollection<IRarityLevelsStuff> TalismanLevelsStuffs { get; }
    IReadOnlyModelItem<ITalismanItem?> CurrentTalisman { get; }

    /// <summary>The kind of items offered for sacrifice.</summary>
    IReadOnlyModelItem<InventoryItemEnum> Tab { get; }
    IReadOnlyModelItem<bool> UpgradeInProcess { get; }
    IReadOnlyModelItem<bool> AnimationInProgress { get; }
    IReadOnlyList<TalismanUpgradeExp> TalismansUpgradeExp { get; }

    /// <summary>The share of its own points that a sacrificed talisman passes on.</summary>
    float TalismanExpPenalty { get; }

    /// <summary>The talisman's level, with the table that says what each level takes.</summary>
    LevelContainer GetLevels(ITalismanItem talisman);

    /// <summary>The points that a sacrifice gives, as the server counts them.</summary>
    int GetPoints(IItem sacrifice);

    /// <summary>Whether the item is being fed to a talisman, and gone with the answer.</summary>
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

    /// <summary>For a window that is left before its animation could report its end.</summary>
    void StopAnimation();
}
