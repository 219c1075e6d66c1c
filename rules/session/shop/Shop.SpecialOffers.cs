namespace Brassfold.Cinderlot.Lib.Model.Shop;

public sealed partial class Shop
{
    private readonly List<string> expiredSpecialOffers = [];

    /// <summary>The keys of the special offers that have expired after the player had seen them. Daily offers are left out.</summary>
    public IReadOnlyCollection<string> ExpiredSpecialOffers => expiredSpecialOffers;

    /// <summary>
    /// The position of the last added offer in each sequence of daily offers. The offers of a sequence appear in a fixed order.
    /// </summary>
    public Dictionary<string, int> LastIndexDailyOffers { get; } = [];

    public TimerInterval DailyOfferTimer { get; }

    /// <summary>
    /// Whether the offer can still appear. Daily offers always return. All others appear only until they are bought or expire.
    /// </summary>
    public bool CanStillAppear(ShopSpecialOffersKeys row) => row.DailyOffer || !IsOver(row.Key);

    public SpecialOffer? FindSpecialOffer(ulong id) => SpecialStock.TryGet(offer => offer.Id == id);

    /// <summary>
    /// Adds a special offer. Returns null if it is disabled, if the player has or had it already, or if he does not meet its conditions.
    /// </summary>
    public SpecialOffer? TryAddSpecialOffer(ShopSpecialOffersKeys row, Player player)
    {
        if (row.IsActive == 0 || IsOver(row.Key) || SpecialStock.CurrentObjects.Any(offer => offer.Key == row.Key)) return null;
        if (!MeetsConditions(row, player)) return null;

        SpecialOffer added = OfferFactory.CreateSpecialOffer(row.Key, player, services);
        SpecialStock.AddToCurrent(added);
        return added;
    }

    /// <summary>Adds a daily offer until the end of the day. Returns null if the player does not meet its conditions.</summary>
    public SpecialOffer? TryAddDailyOffer(ShopSpecialOffersKeys row, Player player)
    {
        LastIndexDailyOffers.TryAdd(row.Key, 0);
        if (!MeetsConditions(row, player)) return null;

        SpecialOffer added =
            OfferFactory.CreateDailySpecialOffer(row, DailyOfferTimer.ReadyTime, LastIndexDailyOffers[row.Key], player, services);
        LastIndexDailyOffers[row.Key] = added.DailyOfferIndex;
        SpecialStock.AddToCurrent(added);
        return added;
    }

    /// <summary>Starts the time limit of an offer when the player sees it for the first time. Daily offers end at a fixed time.</summary>
    public void SetSpecialOfferWasShown(SpecialOffer offer)
    {
        if (offer.WasShown) return;

        offer.WasShown = true;
        if (!offer.DailyOffer)
            offer.EndTime = services.Clock.UtcNow().AddMinutes(stuff.Get<ShopSpecialOffersKeys>().Row(offer.Key).Duration);
    }

    /// <summary>Marks an offer as expired and, if requested, removes it from the shop. Daily offers are only removed.</summary>
    /// <returns>False if the offer was already marked as expired.</returns>
    public bool ExpireSpecialOffer(SpecialOffer offer, bool remove)
    {
        if (remove || offer.DailyOffer) SpecialStock.Remove(offer);
        if (offer.DailyOffer) return true;
        if (expiredSpecialOffers.Contains(offer.Key)) return false;

        expiredSpecialOffers.Add(offer.Key);
        return true;
    }

    private bool IsOver(string key) => expiredSpecialOffers.Contains(key) || purchasedSpecialOffers.Contains(key);

    private bool MeetsConditions(ShopSpecialOffersKeys row, Player player) =>
        OfferFactory.GetShopSpecialOffersCustomEventPredicates(row.Key, player, stuff).All(condition => condition.Match());
}
