namespace Brassfold.Cinderlot.Lib.Model.Shop;

public sealed partial class Shop
{
    // Marks the reward for linking a social account in the list of purchases, so that the record needs no separate field for it. No table
    // contains this key.
    private const string FacebookRewardKey = "#facebook_reward";

    private readonly List<string> purchasedSpecialOffers = [];
    private readonly Dictionary<string, int> purchasedTalismanOffersLimited = [];
    private readonly List<GoldOfferLimit> offerTimersLimited = [];

    /// <summary>The keys of the purchased special offers and gem packs. Also marks the reward for linking an account as claimed.</summary>
    public IReadOnlyCollection<string> PurchasedSpecialOffers => purchasedSpecialOffers;

    public IReadOnlyDictionary<string, int> PurchasedTalismanOffersLimited => purchasedTalismanOffersLimited;

    public IReadOnlyList<GoldOfferLimit> OfferTimersLimited => offerTimersLimited;

    /// <summary>Marks the reward for linking a social account as claimed. Returns false if it was already claimed.</summary>
    public bool TryClaimFacebookReward()
    {
        if (purchasedSpecialOffers.Contains(FacebookRewardKey)) return false;

        purchasedSpecialOffers.Add(FacebookRewardKey);
        return true;
    }

    /// <summary>The number of times that the player may still buy a gold offer in the current period.</summary>
    public int GetUnitsLeft(ShopGoldOffers row) => row.ItemAmount - (FindGoldLimit(row.Key)?.CountPurchased ?? 0);

    /// <summary>
    /// The number of times that the player may buy a gold offer after the shop was refreshed. If the period of the limit has ended, the
    /// full number is available again.
    /// </summary>
    public int GetUnitsForRefill(ShopGoldOffers row) =>
        FindGoldLimit(row.Key) is { Timer.IsReady: true } ? row.ItemAmount : GetUnitsLeft(row);

    /// <summary>The number of times that the player may still buy a talisman offer.</summary>
    public int GetUnitsLeft(ShopTalismanOffersMap row) =>
        row.MaxBuyoutAmount > 0 ? row.MaxBuyoutAmount - purchasedTalismanOffersLimited.GetValueOrDefault(row.Key) : int.MaxValue;

    /// <summary>Throws an exception if the offer cannot be sold or delivered in this quantity. Does not check the price.</summary>
    public void CheckPurchase(Offer offer, int quantity, Player player)
    {
        if (offer is CommonOffer common)
        {
            common.RequireQuantity(quantity);

            // The previous set of offers may contain the same offer a second time. Checking the quantity of a single offer is therefore not
            // enough to enforce the player's limit.
            int left = GetUnitsLeft(common);
            if (quantity > left) throw CommonOffer.TooMany(quantity, left);
        }
        else if (quantity > 1)
        {
            throw new ArgumentException("You try purchase more that 1 quantity in not common offer");
        }

        offerContentProcessors.Check(offer, quantity, player);
    }

    /// <summary>Delivers an offer and updates the shop. Does not check the purchase or take the price.</summary>
    internal ProcessPurchaseResult ProcessPurchase(ulong offerId, int quantity, Player player)
    {
        Offer offer = FindOffer(offerId) ?? throw NotInStock("purchase", offerId);
        List<OfferContentProcessResult> granted = offerContentProcessors.Process(offer, quantity, player);

        bool isUsedUp = offer is CommonOffer common ? common.Sell(quantity) : offer is SpendableOffer;
        if (isUsedUp) Remove(offer);
        OfferPurchased(offer, quantity);
        return new ProcessPurchaseResult(granted, offer, isUsedUp, AreShelvesCut: LimitCurrentOffer(offer));
    }

    /// <summary>
    /// Delivers a gem pack or a special offer that a store has sold. With the first purchase of a pack, the player gets twice the gems.
    /// </summary>
    internal ProcessPurchaseResult ProcessSale(Offer offer, Player player) =>
        ProcessPurchase(offer.Id, offer is HardOffer { IsDouble: true } ? 2 : 1, player);

    /// <summary>
    /// The number of purchases with real money. It is exact for up to three purchases. For more, it is an estimate, because repeated
    /// purchases of a gem pack are not stored.
    /// </summary>
    internal int CountSales()
    {
        // The list contains the key of a pack only once, even if the player has bought it several times. The number of repeated purchases
        // is therefore estimated from the amount spent.
        decimal[] packs =
            [.. stuff.Get<ShopRealTable>().Where(row => purchasedSpecialOffers.Contains(row.Key)).Select(row => row.DefaultPrice)];
        decimal highestPrice = packs.DefaultIfEmpty().Max();
        decimal spentOnRepeated = CurrencyRealSpent - packs.Sum();
        int repeatedPurchases = spentOnRepeated > 0 && highestPrice > 0 ? (int)Math.Ceiling(spentOnRepeated / highestPrice) : 0;
        return purchasedSpecialOffers.Count(key => key != FacebookRewardKey) + repeatedPurchases;
    }

    private int GetUnitsLeft(CommonOffer offer) => offer.LimitType switch
    {
        OfferLimitType.Gold => GetUnitsLeft(stuff.Get<ShopGoldOffers>().Row(offer.Key)),
        OfferLimitType.Talisman => GetUnitsLeft(stuff.Get<ShopTalismanOffersMap>().Row(offer.Key)),
        OfferLimitType.None => int.MaxValue,
    };

    /// <summary>
    /// Limits an offer in the current set after the player has bought the same offer from the previous set. Otherwise, the shop would offer
    /// more than he may still buy. Returns false if the quantity of no offer had to be reduced.
    /// </summary>
    private bool LimitCurrentOffer(Offer sold)
    {
        CommonOffer? currentOffer = SoftCommonStock.CurrentObjects.Concat(HardCommonStock.CurrentObjects).FirstOrDefault(offer =>
            offer != sold && offer.Key == sold.Key && offer.LimitType != OfferLimitType.None && offer.Quantity > GetUnitsLeft(offer));
        if (currentOffer is null) return false;

        Limit(currentOffer);
        return true;
    }

    private void Limit(CommonOffer offer)
    {
        offer.SetQuantity(GetUnitsLeft(offer));
        if (offer.Quantity <= 0) Remove(offer);
    }

    private void Remove(Offer offer)
    {
        Func<Offer, bool> same = other => other == offer;
        SoftCommonStock.Remove(same);
        HardCommonStock.Remove(same);
        SpecialStock.Remove(same);
    }

    private void OfferPurchased(Offer offer, int quantity)
    {
        switch (offer)
        {
            case SpecialOffer:
                purchasedSpecialOffers.Add(offer.Key);
                break;
            case HardOffer pack:
                if (!purchasedSpecialOffers.Contains(pack.Key)) purchasedSpecialOffers.Add(pack.Key);
                pack.IsDouble = false;
                break;
            case CommonOffer { LimitType: OfferLimitType.Gold }:
                (FindGoldLimit(offer.Key) ?? OpenGoldLimit(offer.Key)).CountPurchased += quantity;
                break;
            case CommonOffer { LimitType: OfferLimitType.Talisman }
                when stuff.Get<ShopTalismanOffersMap>().Row(offer.Key).MaxBuyoutAmount > 0:
                purchasedTalismanOffersLimited.CreateOrAdd(offer.Key, 1);
                break;
        }
    }

    private GoldOfferLimit? FindGoldLimit(string key) => offerTimersLimited.Find(limit => limit.Key == key);

    private GoldOfferLimit OpenGoldLimit(string key)
    {
        TimeSpan window = TimeSpan.FromHours(stuff.Get<ShopGoldOffers>().Row(key).OfferRefreshTime);
        var limit = new GoldOfferLimit(key, countPurchased: 0, new TimerInterval(services.Clock, window));
        offerTimersLimited.Add(limit);
        return limit;
    }

    /// <summary>The result of a purchase: the delivered contents, and the changes of the offers in the shop.</summary>
    public sealed record ProcessPurchaseResult(
        List<OfferContentProcessResult> OfferContentProcessResult, Offer Offer, bool IsOfferRemoved, bool AreShelvesCut);
}
