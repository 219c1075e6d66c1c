namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A condition for a special offer. The player must be in a certain group of an active A/B test.</summary>
public sealed class ShopSpecialOfferEventAbTrackPredicate(string key, string trackKey, ABTesting abTesting)
    : IShopSpecialOfferEventPredicate
{
    public string Key => key;

    /// <summary>The A/B test group that the player must have. Part of the public API.</summary>
    public string TrackKey => trackKey;

    public bool Match() => abTesting.GetActiveVariants().Any(variant => variant.GroupID == trackKey);
}
