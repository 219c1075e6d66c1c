namespace Brassfold.Cinderlot.Lib.Model.Shop;

public static partial class OfferFactory
{
    /// <summary>Fails at the first condition of a special offer that could not be built for a player.</summary>
    public static void ValidateShopSpecialOffersCustomEvents(IStuff stuff)
    {
        ArgumentNullException.ThrowIfNull(stuff);
        foreach (ShopSpecialOffersCustomEventMap row in stuff.Get<ShopSpecialOffersCustomEventMap>())
            SpecialOfferCondition.Read(row, stuff);
    }

    /// <summary>The conditions that must all match before the player gets a special offer.</summary>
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
