/*
 * Reports which equipment, missions and heroes players use. Lists without a fixed order are sorted
 * before they are sent, so that equal choices give equal values. Empty mission or faction keys are
 * refused when the event is created.
 */
namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>
/// The affixes are joined once for each format, so the sequence must allow being read twice.
/// </summary>
public sealed class PopularityEquipment(
    string characterClass, EquipmentSlotEnum equipmentType, string equipmentKey, RarityEnum equipmentRarity,
    IEnumerable<string> equipmentAffixList)
    : BaseAnalyticsEvent(
        [
            ("CharacterClass", characterClass), ("EquipmentType", Lower(equipmentType)), ("EquipmentKey", equipmentKey),
            ("EquipmentRarity", Lower(equipmentRarity)), ("EquipmentAffixList", Join(equipmentAffixList)),
        ],
        [characterClass, equipmentKey, Join(equipmentAffixList)],
        [(int)equipmentType, (int)equipmentRarity])
{
    /// <summary>
    /// Ordinal sorting makes the text independent of the given order and the device's language: b
    /// and a give "a,b". No affixes give an empty text.
    /// </summary>
    private static string Join(IEnumerable<string> affixes) => string.Join(',', affixes.Order(StringComparer.Ordinal));
}

/// <summary>
/// The share is sent as a percentage. For 0.125 the named value is 12.5, while the number is cut
/// off to 12.
/// </summary>
public sealed class PopularityMission(string missionKey, int time, string factionKey, float specialReqMeet, int fameLevel)
    : BaseAnalyticsEvent(
    [
        ("MissionKey", Required(missionKey, nameof(missionKey))), ("Time", time), ("Faction", Required(factionKey, nameof(factionKey))),
        ("SpecialReqMeet", specialReqMeet * 100), ("FameLevel", fameLevel),
    ],
    [missionKey, factionKey],
    [time, (int)(specialReqMeet * 100), fameLevel]);

/// <summary>Reports which skill a hero has used against which squad.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class PopularitySkills(string characterClass, string skillKey, string monsterSquad) : BaseAnalyticsEvent(
    [("CharacterClass", characterClass), ("SkillKey", skillKey), ("MonsterSquad", monsterSquad)], [characterClass, skillKey, monsterSquad]);

/// <summary>
/// Passes no lists, so the backend receives only the key. Heroes are sorted by class and numbered
/// from 1, so the same squad gets the same numbers in whatever order it is passed.
/// </summary>
public sealed class PopularitySquadInfo(
    string? location, string? enemySquad, int squadTotalPower, bool isWin, IEnumerable<PopularitySquadInfo.Hero> heroes)
    : BaseAnalyticsEvent(
    [
        ("Location", location), ("EnemySquad", enemySquad), ("SquadTotalPower", squadTotalPower), ("WinLose", isWin ? 1 : 0),
        .. heroes.OrderBy(hero => hero.ClassKey, StringComparer.Ordinal).SelectMany((hero, index) => Describe(hero, index + 1)),
    ])
{
    private static Param[] Describe(Hero hero, int n) =>
        [($"CharacterClass_{n}", hero.ClassKey), ($"CharacterRarity_{n}", Lower(hero.Rarity)), ($"CharacterLevel_{n}", hero.Level)];

    public sealed record Hero(string ClassKey, RarityEnum Rarity, int Level);
}
