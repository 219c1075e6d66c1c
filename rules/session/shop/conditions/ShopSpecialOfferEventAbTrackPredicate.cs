namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>A condition that requires a certain group in an active A/B test.</summary>
public sealed class ShopSpecialOfferEventAbTrackPredicate(string key, string trackKey, ABTesting abTesting)
    : IShopSpecialOfferEventPredicate
{
    public string Key => key;

    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public string TrackKey => trackKey;

    public bool Match() => abTesting.GetActiveVariants().Any(variant => variant.GroupID == trackKey);
}
