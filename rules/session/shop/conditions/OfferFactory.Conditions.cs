namespace Brassfold.Cinderlot.Lib.Model.Shop;

public static partial class OfferFactory
{
    /// <summary>Checks the conditions of all special offers. Throws an exception if the table contains an invalid one.</summary>
    public static void ValidateShopSpecialOffersCustomEvents(IStuff stuff)
    {
        ArgumentNullException.ThrowIfNull(stuff);
        foreach (ShopSpecialOffersCustomEventMap row in stuff.Get<ShopSpecialOffersCustomEventMap>())
            SpecialOfferCondition.Read(row, stuff);
    }

    /// <summary>Returns the conditions of a special offer. The player must meet all of them.</summary>
    public static IEnumerable<IShopSpecialOfferEventPredicate> GetShopSpecialOffersCustomEventPredicates(
        string key, Player player, IStuff stuff) =>
        stuff.Get<ShopSpecialOffersCustomEventMap>().WithKey(key)
            .Select(row => GetShopSpecialOffersCustomEventPredicate(row, player, stuff));

    public static IShopSpecialOfferEventPredicate GetShopSpecialOffersCustomEventPredicate(
        ShopSpecialOffersCustomEventMap row, Player player, IStuff stuff)
    {
        (string property, ShopSpecialOfferEventPredicate.ConditionType condition, float number) = SpecialOfferCondition.Read(row, stuff);
        return property switch
        {
            SpecialOfferCondition.CurrencyRealSpent =>
                new ShopSpecialOfferEventCurrencyRealSpentPredicate(row.Key, condition, number, player.Shop),
            SpecialOfferCondition.WorkshopLevel =>
                new ShopSpecialOfferEventWorkshopLevelPredicate(row.Key, condition, number, player.Workshop),
            SpecialOfferCondition.TavernLevel => new ShopSpecialOfferEventTavernLevelPredicate(row.Key, condition, number, player.Tavern),
            _ => new ShopSpecialOfferEventAbTrackPredicate(row.Key, row.Value, player.ABTesting),
        };
    }
}
