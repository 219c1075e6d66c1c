/*
 * Defines events about arena battles, workshop crafting and the battle analyzer chip. The
 * constructors arrange the values for both formats, and the inherited Send delivers them under the
 * type name.
 */
namespace Brassfold.Cinderlot.Model.Analytics;

public sealed class PvPDailyEngagement : ParameterlessAnalyticsEvent;

public sealed class PvPDailyMatchesPlayed(int matchAmount) : NumberAnalyticsEvent("MatchAmount", matchAmount);

/// <summary>Reports the type of the opponent in an arena battle.</summary>
/// <param name="enemyType">1 if the opponent was generated, 0 if he is a real player.</param>
public sealed class PvPMatchCount(int enemyType) : NumberAnalyticsEvent("EnemyType", enemyType);

/// <summary>
/// The number has the opposite sense of the named value: an item without mods sends true as NoMods
/// but 0 as the number, and an item with mods sends false and 1.
/// </summary>
public sealed class WorkshopEquipmentCraft(string equipmentKey, RarityEnum equipmentRarity, bool noMods) : BaseAnalyticsEvent(
    [("EquipmentRarity", Lower(equipmentRarity)), ("EquipmentKey", equipmentKey), ("NoMods", noMods)],
    [equipmentKey],
    [(int)equipmentRarity, noMods ? 0 : 1]);

public sealed class WorkshopItemsCraft(string itemKey, int amount) : TextAndNumberAnalyticsEvent("ItemKey", itemKey, "Amount", amount);

/// <summary>
/// The mod comes first in the text list but last among the named values.
/// </summary>
public sealed class WorkshopModPopularity(string modKey, string equipmentKey, RarityEnum equipmentRarity) : BaseAnalyticsEvent(
    [("EquipmentRarity", Lower(equipmentRarity)), ("EquipmentKey", equipmentKey), ("ModKey", modKey)],
    [modKey, equipmentKey],
    [(int)equipmentRarity]);

public sealed class BattleAnalyzerChipBuy(string offerKey, string place, string status)
    : BaseAnalyticsEvent([("OfferKey", offerKey), ("Place", place), ("Status", status)], [offerKey, place, status]);

public sealed class BattleAnalyzerChipUse(string itemKey) : TextAnalyticsEvent("ItemKey ", itemKey);
