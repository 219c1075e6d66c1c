/*
 * Describes how the player gains and spends currencies, resources and items. Named values carry
 * enum members as lower-case names, while the number lists carry them as integers. Renaming a
 * member therefore changes the named values, and reordering members changes the numbers. No event
 * here overrides Key, so the type names are sent too.
 */
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.Model.Analytics;

/// <summary>
/// The two formats differ in order. Number 2 with amount 50 gives the numbers 2, 50 and then the
/// currency, while the named values have the currency in the middle.
/// </summary>
public sealed class EconomyBarCurrencyRefresh(int number, CurrencyEnum currency, int amount)
    : BaseAnalyticsEvent([("Number", number), ("Currency", Lower(currency)), ("Amount", amount)], numbers: [number, amount, (int)currency]);

/// <summary>
/// The currency closes the number list, after the amount, discount and shop level, although it is
/// third among the named values.
/// </summary>
public sealed class EconomyCityShopDeals(string offerKey, int offerAmount, CurrencyEnum currency, int discount, int shopLevel)
    : BaseAnalyticsEvent(
    [("OfferKey", offerKey), ("OfferAmount", offerAmount), ("Currency", Lower(currency)), ("Discount", discount), ("ShopLevel", shopLevel)],
    [offerKey],
    [offerAmount, discount, shopLevel, (int)currency]);

public sealed class EconomyCityShopRestock(CurrencyEnum currency, int amount)
    : BaseAnalyticsEvent([("Currency", Lower(currency)), ("Amount", amount)], numbers: [amount, (int)currency]);

public sealed class EconomyClassChange(string itemKey, int amount) : TextAndNumberAnalyticsEvent("ItemKey", itemKey, "Amount", amount);

public sealed class EconomyGetCraftMaterial(string itemKey, EconomyGetCraftMaterial.CraftMaterialSourceEnum source, int amount)
    : BaseAnalyticsEvent([("Source", Lower(source)), ("ItemKey", itemKey), ("Amount", amount)], [itemKey], [amount, (int)source])
{
    /// <summary>
    /// Counting starts at 1, so city_shop is 2 and mission is 7. The integers are sent, so a new
    /// member belongs at the end.
    /// </summary>
    public enum CraftMaterialSourceEnum { grind = 1, city_shop, quest, daily_reward, salvage, craft, mission }
}

public sealed class EconomyMercenaryDismissLose(int lostExp) : NumberAnalyticsEvent("LostExp", lostExp);

public sealed class EconomyPlayerGetCurrency(EconomyPlayerGetCurrency.SourceEnum source, CurrencyEnum currencyType, int amount)
    : BaseAnalyticsEvent(
    [("CurrencyType", Lower(currencyType)), ("Source", Lower(source)), ("Amount", amount)],
    numbers: [amount, (int)currencyType, (int)source])
{
    /// <summary>
    /// Each event has its own numbering: salvage is 4 here, 5 for craft materials and 2 for
    /// resources. A source number can only be read together with the event's key.
    /// </summary>
    public enum SourceEnum { grind = 1, quest_reward, afk_jobs, salvage, daily_reward, real_shop }
}

/// <summary>
/// The backend takes whole numbers, so the amount is sent in tenths and the rest is cut off: 2.5
/// becomes 25, and 0.05 becomes 0. The named value keeps the full amount.
/// </summary>
public sealed class EconomyPlayerGetResource(EconomyPlayerGetResource.SourceEnum source, ResourceEnum resourceType, float amount)
    : BaseAnalyticsEvent(
    [("ResourceType", Lower(resourceType)), ("Source", Lower(source)), ("Amount", amount)],
    numbers: [(int)(amount * 10), (int)resourceType, (int)source])
{
    public enum SourceEnum { manor = 1, salvage, city_shop, quest, daily_reward }
}

/// <summary>Reports that the player has bought a resource with gems.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class EconomyResourceBuyout(ResourceEnum resourceKey, int hardAmount)
    : BaseAnalyticsEvent([("HardAmount", hardAmount), ("ResourceKey", Lower(resourceKey))], numbers: [hardAmount, (int)resourceKey]);

/// <summary>
/// External services get one text made of service, currency and index, joined by hyphens. The cost
/// is only in the number list.
/// </summary>
public sealed class EconomyServiceUsage(ServiceTypeEnum serviceKey, int serviceIndex, CurrencyEnum costCurrency, int costAmount)
    : BaseAnalyticsEvent(
    [("Key", $"{Lower(serviceKey)}-{Lower(costCurrency)}-{serviceIndex}")],
    numbers: [costAmount, (int)costCurrency, (int)serviceKey, serviceIndex]);

public sealed class EconomyTimerSkip(EconomyTimerSkip.TimerSkipPlaceEnum place)
    : BaseAnalyticsEvent([("Place", Lower(place))], numbers: [(int)place])
{
    public enum TimerSkipPlaceEnum { jobs_board = 1, jobs_board_all, merc_return }
}

/// <summary>
/// Lower changes the case but adds no underscores, so CraftItem is sent as craftitem, whereas
/// craft_material keeps its underscore.
/// </summary>
public sealed class EconomyWorkshopResourceUsage(
    EconomyWorkshopResourceUsage.TypeEnum spendType, string spendKey, int amount, EconomyWorkshopResourceUsage.ResultTypeEnum resultType)
    : BaseAnalyticsEvent(
        [("SpendType", Lower(spendType)), ("ResultType", Lower(resultType)), ("SpendKey", spendKey), ("Amount", amount)],
        [spendKey],
        [amount, (int)spendType, (int)resultType])
{
    public enum TypeEnum { Resource = 1, ModItem, CraftItem, QuestItem, BlueprintItem }

    public enum ResultTypeEnum { equipment = 1, craft_material, mod, car_upgrade, other }
}

public sealed class GoogleEconomyJackSalesHard(string offerKey, int hardCurrencyBank)
    : TextAndNumberAnalyticsEvent("OfferKey", offerKey, "HardCurrencyBank", hardCurrencyBank);

public sealed class GoogleEconomyJackSalesSoft(string offerKey, int softCurrencyBank)
    : TextAndNumberAnalyticsEvent("OfferKey", offerKey, "SoftCurrencyBank", softCurrencyBank);

public sealed class GoogleEconomyPvPSales(string offerKey, int toothCurrencyBank)
    : TextAndNumberAnalyticsEvent("OfferKey", offerKey, "ToothCurrencyBank", toothCurrencyBank);
