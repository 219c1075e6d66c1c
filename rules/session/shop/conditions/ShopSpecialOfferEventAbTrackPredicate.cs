namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>The condition that the player is in a certain group of a running A/B test.</summary>
public sealed class ShopSpecialOfferEventAbTrackPredicate(string key, string trackKey, ABTesting abTesting)
    : IShopSpecialOfferEventPredicate
{
    public string Key => key;

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public string TrackKey => trackKey;

    public bool Match() => abTesting.GetActiveVariants().Any(variant => variant.GroupID == trackKey);
}
