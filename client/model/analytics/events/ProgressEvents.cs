/*
 * Reports upgrades, level gains, dismissed mercenaries and quest steps. The constructors fill the
 * named values and the backend's lists, whose order can differ, and the inherited Send delivers
 * both. The quest events override Key, while the others are reported under their type names.
 */
namespace Brassfold.Cinderlot.Model.Analytics;

public sealed class ProgressBuildingMaxLevelReached(string buildingKey) : TextAnalyticsEvent("BuildingKey", buildingKey);

public sealed class ProgressCarUpgrade(string upgradeKey) : TextAnalyticsEvent("UpgradeKey", upgradeKey);

/// <summary>
/// In the number list the experience comes before the rarity, the reverse of the named values.
/// </summary>
public sealed class ProgressCharacterLevelUp(string characterClass, int characterLevel, RarityEnum characterRarity, int xpAmount)
    : BaseAnalyticsEvent(
    [("CharacterClass", characterClass), ("CharacterLevel", characterLevel), ("CharacterRarity", Lower(characterRarity)),
        ("XpAmount", xpAmount)],
    [characterClass],
    [characterLevel, xpAmount, (int)characterRarity]);

public sealed class ProgressCityBuildingUpgrade(ProgressCityBuildingUpgrade.BuildingsEnum buildingKey, int buildingLevel)
    : BaseAnalyticsEvent(
        [("BuildingKey", Lower(buildingKey)), ("BuildingLevel", buildingLevel)], numbers: [(int)buildingKey, buildingLevel])
{
    /// <summary>
    /// The integers are sent, from manor as 1 to workshop as 8, so inserting a member in the middle
    /// would shift the meaning of those after it.
    /// </summary>
    public enum BuildingsEnum { manor = 1, manor_fuel, manor_scrap, manor_parts, manor_electronic_parts, manor_rareore, bar, workshop }
}

public sealed class ProgressClassChanged(string classKey) : TextAnalyticsEvent("ClassKey", classKey);

/// <summary>
/// The type is the key of a faction, or "fame" for the player's general level. A null or empty key
/// throws when the event is created.
/// </summary>
public sealed class ProgressFameLevelUp(string factionKey, int factionLevel)
    : TextAndNumberAnalyticsEvent("Type", Required(factionKey, nameof(factionKey)), "Level", factionLevel)
{
    /// <summary>
    /// Shares the event key with the faction levels, so only the type tells them apart: level 5
    /// gives "fame" and 5.
    /// </summary>
    public ProgressFameLevelUp(int fameLevel) : this("fame", fameLevel)
    {
    }
}

/// <summary>Reports that the player has sped up the production of the manor.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ProgressManorSpeedUp(int upgradeLevel) : NumberAnalyticsEvent("UpgradeLevel", upgradeLevel);

/// <summary>Reports that the player has reached a location.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class ProgressMapReached(int locationKey) : NumberAnalyticsEvent("LocationKey", locationKey);

/// <summary>
/// The source goes to the backend as a text ahead of the class, so the names of its members matter
/// and their order does not.
/// </summary>
public sealed class ProgressMercenaryFire(ProgressMercenaryFire.SourceEnum source, string characterClass, int characterLevel)
    : BaseAnalyticsEvent(
    [("Source", Lower(source)), ("CharacterClass", characterClass), ("CharacterLevel", characterLevel)],
    [Lower(source), characterClass],
    [characterLevel])
{
    public enum SourceEnum { char_info, hospital }
}

public sealed class QuestEnd(int questId) : NumberAnalyticsEvent("QuestId", questId)
{
    public override string Key => "QuestsFinished";
}

/// <summary>
/// The quest comes before its stage in both formats; quest 7 at stage 2 gives the numbers 7 and 2.
/// </summary>
public sealed class QuestStageChanged(int questId, int stageId)
    : BaseAnalyticsEvent([("QuestId", questId), ("StageId", stageId)], numbers: [questId, stageId])
{
    public override string Key => "QuestProgress";
}

public sealed class QuestOptionSelected(string optionKey) : TextAnalyticsEvent("OptionKey", optionKey)
{
    public override string Key => "QuestProgressChoise";
}

/// <summary>
/// Takes no argument, because it stands for one particular option, which it reports under a key of
/// its own.
/// </summary>
public sealed class QuestOptionTutorialCityAttack() : TextAnalyticsEvent("OptionKey", OptionKey)
{
    /// <summary>
    /// A constant can be passed to the base constructor, which an instance member cannot. It is
    /// public, so other code can compare an option with it.
    /// </summary>
    public const string OptionKey = "quest_tutor_city_2_attack";

    public override string Key => "QuestProgressTutorialCityAttack";
}
