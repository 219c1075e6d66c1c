using System.Diagnostics.CodeAnalysis;
using Brassfold.Cinderlot.Model.Analytics;
using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Cinderlot.Model.Price;

namespace Brassfold.Cinderlot.Model.Shop;

public enum ShopTab
{
    Market = 0,
    Hard = 1,
    Soft = 2,
}

/// <summary>Provides the offers and prices of the shop in town, and executes the player's actions there.</summary>
public interface IShopModel : IDealer, IConfirmAds
{
    /// <summary>The reward for connecting a social account.</summary>
    IReadOnlyModelItemList<IOfferContent> FbRewardContent { get; }

    IReadOnlyModelItemList<ICommonOffer> SoftCommonOffers { get; }
    IReadOnlyModelItemList<ICommonOffer> HardCommonOffers { get; }
    IReadOnlyModelItemList<IHardOffer> HardOffers { get; }
    IReadOnlyModelItemList<ISpecialOffer> SpecialOffers { get; }
    ITimerModel DeliveryTimer { get; }
    IReadOnlyModelItem<IPrice?> SoftRefreshPrice { get; }
    IReadOnlyModelItem<IPrice?> HardRefreshPrice { get; }
    IVendorModel VendorModel { get; }
    int SpecialOffersDisplayAmountMax { get; }
    IReadOnlyModelItem<ShopTab> Tab { get; }
    IReadOnlyModelItem<bool> HardCurrencyAdVisible { get; }
    IReadOnlyModelItem<bool> RefreshAdVisible { get; }

    /// <summary>Whether the player can buy anything for real money.</summary>
    bool HasStore { get; }

    /// <summary>Whether a web page with other payment methods exists.</summary>
    bool HasBrowserShop { get; }

    /// <summary>Opens the next special offer that is due. The view-model with the queue of special offers sets this action.</summary>
    Action? ShowOffers { get; set; }

    /// <summary>Returns whether a special offer is due.</summary>
    Func<bool>? CheckOffers { get; set; }

    ISpecialOffer GetSpecialOfferActiveOnGroup(ISpecialOffer offer);
    bool IsSpecialOfferActiveInGroup(ISpecialOffer offer);
    bool IsSpecialOfferHasGroupReplacement(ISpecialOffer offer, [NotNullWhen(true)] out ISpecialOffer? replacement);
    IEnumerable<int> GetSpecialOfferGroupInactiveOffers(ISpecialOffer offer);
    bool SpecialOfferDisplayCooldownReady();
    void DeliveryTimerTick();
    void ShowOfferInfo(ulong offerId);
    void ShowSpecialOfferPopup(ulong offerId, OfferShowEnum source);
    void ShowVendorInfoWindow();
    void RefreshForSoft();
    void RefreshForHard();
    void SpecialOfferShown(ulong id);
    void SetTab(ShopTab tab);
    void ShowHardCurrencyAdConfirmation();
    void ShowHardCurrencyAd();
    void ShowRefreshAdConfirmation();
    void BrowserConfirm();
}

/// <summary>The offers for coins and for gems, and the prices for replacing them.</summary>
public sealed record ShopStock(
    IEnumerable<CommonOffer> SoftOffers, IEnumerable<CommonOffer> HardOffers, IPrice SoftRefreshPrice, IPrice HardRefreshPrice);

/// <summary>The offers, prices and timers of the shop that the server sends at login.</summary>
public sealed record ShopStartData(
    ShopStock Stock,
    IEnumerable<HardOffer> HardOffers,
    IEnumerable<SpecialOffer> SpecialOffers,
    TimerInitializeData DeliveryTimer,
    VendorData Vendor,
    TimeSpan SpecialOfferDisplayInterval,
    int SpecialOffersDisplayAmountMax,
    TimerInitializeData DailyOfferTimer);

/// <summary>Additional methods of the shop, which the client session and other models call.</summary>
public interface IShopModelInternal : IShopModel
{
    void SetStartData(ShopStartData data);
    bool TryGetOffer(ulong id, [NotNullWhen(true)] out Offer? offer);
    SpecialOffer GetSpecialOfferGroupMember(ISpecialOffer offer, int index);
    void SetFBConnectRewardContent(IEnumerable<OfferContent> contents);

    /// <summary>Replaces the offers that the player can buy with the game's currencies.</summary>
    /// <param name="stock">The new offers.</param>
    /// <param name="force">Whether the player has requested the new offers, in exchange for money or a video.</param>
    void HandleRefresh(ShopStock stock, bool force);

    void RemoveOffer(ulong id);
    void HandleOfferQuantityChange(ulong id, int quantity);
    void SetVendor(VendorData vendor);
    void AddSpecialOffer(SpecialOffer offer);
    void AddReservedOffer(Offer offer);
    void PurchaseCompleted(ulong id);

    /// <summary>Stops waiting for the response to a purchase or a paid refresh.</summary>
    void ResetRequests();

    void UpdateHardCurrencyAdCooldown(string advertismentID, long cooldown, long globalCooldown);
    void UpdateHardCurrencyAdCooldown(int amount, string advertismentID, long cooldown, long globalCooldown);
    void UpdateRefreshAdCooldown(string advertismentID, long cooldown, long globalCooldown);
}
