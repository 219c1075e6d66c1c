using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>
    /// Reserves the offer that the player is viewing, so that a refresh of the shop does not remove it. Rejected if it is not on sale.
    /// </summary>
    public static readonly Call<ReserveOfferRequest, Nothing> ReserveOffer = new(nameof(ReserveOffer));

    /// <summary>
    /// Buys an offer in exchange for game currency. Rejected if the offer costs real money, if the requested quantity is not available, or
    /// if the offer contains a resource that already exceeds the player's storage.
    /// </summary>
    public static readonly Call<PurchaseOfferRequest, PurchaseOfferResponse> PurchaseOffer = new(nameof(PurchaseOffer));

    /// <summary>
    /// Requests the next regular offers of the shop. The client sends this when they are due according to its own clock. Has no effect if
    /// they are not due on the server.
    /// </summary>
    public static readonly Call<Nothing, Nothing> ShopTimerTick = new(nameof(ShopTimerTick));

    /// <summary>Pays for a refresh of the shop, which replaces its offers by new ones.</summary>
    public static readonly Call<RefreshShopManuallyRequest, RefreshShopManuallyResponse>
        RefreshShopManually = new(nameof(RefreshShopManually));

    /// <summary>
    /// Refreshes the shop as a reward for watching an advertisement. Rejected while the next advertisement is not available yet.
    /// </summary>
    public static readonly Call<Nothing, Nothing> ForceRefreshShopForAds = new(nameof(ForceRefreshShopForAds));

    /// <summary>
    /// Reports that the player has declined the advertisement for new shop offers. The shop keeps its offers, but the waiting time for the
    /// next advertisement begins.
    /// </summary>
    public static readonly Call<Nothing, Nothing> ForceRefreshShopSkipAds = new(nameof(ForceRefreshShopSkipAds));

    /// <summary>
    /// Gives gems as a reward for watching an advertisement. Has no effect while the next advertisement is not available yet.
    /// </summary>
    public static readonly Call<Nothing, Nothing> GetHardForAds = new(nameof(GetHardForAds));

    /// <summary>
    /// Reports that the player has seen a special offer. The first time, this starts the offer's time limit, unless it is a daily offer.
    /// </summary>
    public static readonly Call<SpecialOfferShownRequest, Nothing> SpecialOfferShown = new(nameof(SpecialOfferShown));

    /// <summary>Puts a special offer on sale when its start time has come. Rejected before this time.</summary>
    public static readonly Call<SpecialOfferActivatingTimeExpiredRequest, Nothing>
        SpecialOfferActivatingTimeExpired = new(nameof(SpecialOfferActivatingTimeExpired));

    /// <summary>
    /// Ends the sale of a special offer when its end time has come. Rejected before this time. Until the next login, the server can still
    /// deliver the offer, unless it is a daily offer, because the player may have started the payment in the last second.
    /// </summary>
    public static readonly Call<SpecialOfferEndTimeExpiredRequest, Nothing>
        SpecialOfferEndTimeExpired = new(nameof(SpecialOfferEndTimeExpired));

    /// <summary>Requests new daily offers when a new day has begun. Has no effect if today's offers already exist.</summary>
    public static readonly Call<Nothing, Nothing> UpdateDailyOffers = new(nameof(UpdateDailyOffers));

    /// <summary>Collects today's reward of a subscription. Rejected if the player has already received it.</summary>
    public static readonly Call<ConfirmSubscriptionResponse, SubscriptionResponse>
        ConfirmSubscriptionRewards = new(nameof(ConfirmSubscriptionRewards));
}
