namespace Brassfold.Cinderlot.Lib.Model.Shop;

public sealed partial class Shop
{
    private readonly List<string> expiredSpecialOffers = [];

    /// <summary>The keys of the special offers that ran out after the player had seen them.</summary>
    public IReadOnlyCollection<string> ExpiredSpecialOffers => expiredSpecialOffers;

    /// <summary>For each daily offer, the day of its rotation that was on sale last.</summary>
    public Dictionary<string, int> LastIndexDailyOffers { get; } = [];

    public TimerInterval DailyOfferTimer { get; }

    /// <summary>A daily offer always returns; any other is over once it was bought or ran out.</summary>
    public bool CanStillAppear(ShopSpecialOffersKeys row) => row.DailyOffer || !IsOver(row.Key);

    public SpecialOffer? FindSpecialOffer(ulong id) => SpecialStock.TryGet(offer => offer.Id == id);

    /// <summary>Puts a special offer on sale, unless the player has had it or does not meet its conditions.</summary>
    public SpecialOffer? TryAddSpecialOffer(ShopSpecialOffersKeys row, Player player)
    {
        if (row.IsActive == 0 || IsOver(row.Key) || SpecialStock.CurrentObjects.Any(offer => offer.Key == row.Key)) return null;
        if (!MeetsConditions(row, player)) return null;

        SpecialOffer added = OfferFactory.CreateSpecialOffer(row.Key, player, services);
        SpecialStock.AddToCurrent(added);
        return added;
    }

    /// <summary>Puts a daily offer on sale until the end of the day, unless the player does not meet its conditions.</summary>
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

    /// <summary>The first sight of an offer starts its countdown; that of a daily one runs anyway.</summary>
    public void SetSpecialOfferWasShown(SpecialOffer offer)
    {
        if (offer.WasShown) return;

        offer.WasShown = true;
        if (!offer.DailyOffer)
            offer.EndTime = services.Clock.UtcNow().AddMinutes(stuff.Get<ShopSpecialOffersKeys>().Row(offer.Key).Duration);
    }

    /// <summary>Ends an offer whose time is up. A daily one always leaves the stock.</summary>
    /// <returns>False for one that has been ended before and only stayed in stock.</returns>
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
