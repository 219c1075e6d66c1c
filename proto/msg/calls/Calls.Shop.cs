using Brassfold.Cinderlot.Lib.Remoting.Messages;

namespace Brassfold.Cinderlot.Lib.Remoting;

public static partial class Calls
{
    /// <summary>Keeps the offer that the player is looking at, through every renewal; refused if it is not on sale.</summary>
    public static readonly Call<ReserveOfferRequest, Nothing> ReserveOffer = new(nameof(ReserveOffer));

    /// <summary>
    /// Sells for what the wallet holds; refused for packs and special offers, which cost real money, if that many are not on sale, and
    /// without room for the goods.
    /// </summary>
    public static readonly Call<PurchaseOfferRequest, PurchaseOfferResponse> PurchaseOffer = new(nameof(PurchaseOffer));

    /// <summary>The client's clock says that new goods are due. Nothing happens if they are not.</summary>
    public static readonly Call<Nothing, Nothing> ShopTimerTick = new(nameof(ShopTimerTick));

    /// <summary>Pays for new goods.</summary>
    public static readonly Call<RefreshShopManuallyRequest, RefreshShopManuallyResponse>
        RefreshShopManually = new(nameof(RefreshShopManually));

    /// <summary>Brings new goods for an advertisement; refused while the next one waits.</summary>
    public static readonly Call<Nothing, Nothing> ForceRefreshShopForAds = new(nameof(ForceRefreshShopForAds));

    /// <summary>The player has declined the advertisement: it waits as if he had watched it, and nothing is refilled.</summary>
    public static readonly Call<Nothing, Nothing> ForceRefreshShopSkipAds = new(nameof(ForceRefreshShopSkipAds));

    /// <summary>Gives gems for an advertisement. Nothing happens while the next one waits.</summary>
    public static readonly Call<Nothing, Nothing> GetHardForAds = new(nameof(GetHardForAds));

    /// <summary>A special offer has been shown to the player, who need not see it again by itself.</summary>
    public static readonly Call<SpecialOfferShownRequest, Nothing> SpecialOfferShown = new(nameof(SpecialOfferShown));

    /// <summary>Puts a special offer on sale when its time has come; refused before.</summary>
    public static readonly Call<SpecialOfferActivatingTimeExpiredRequest, Nothing>
        SpecialOfferActivatingTimeExpired = new(nameof(SpecialOfferActivatingTimeExpired));

    /// <summary>
    /// Ends a special offer; refused before its time. It stays in stock until the next login, so a purchase begun in its last second can be
    /// delivered.
    /// </summary>
    public static readonly Call<SpecialOfferEndTimeExpiredRequest, Nothing>
        SpecialOfferEndTimeExpired = new(nameof(SpecialOfferEndTimeExpired));

    /// <summary>Asks for the offers of a new day. Nothing happens on the same one.</summary>
    public static readonly Call<Nothing, Nothing> UpdateDailyOffers = new(nameof(UpdateDailyOffers));

    /// <summary>Takes what a subscription brings today; refused if nothing is due.</summary>
    public static readonly Call<ConfirmSubscriptionResponse, SubscriptionResponse>
        ConfirmSubscriptionRewards = new(nameof(ConfirmSubscriptionRewards));
}
