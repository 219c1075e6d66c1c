using Brassfold.Cinderlot.Lib.Model.Services;
using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Lib.Model.Subscriptions;

namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Data
{
    // Restores the shop with its saved offers. The gem packs are not saved, because the shop creates them again at every login.
    private static Shop LoadShop(Save.V16.Shop record, Player player, ModelServices services)
    {
        return new Shop(services, new SavedShop
        {
            SoftCommonStock = Stock<CommonOffer>(record.SoftCommonStock),
            HardCommonStock = Stock<CommonOffer>(record.HardCommonStock),
            SpecialStock = Stock<SpecialOffer>(record.SpecialStock),
            Vendor = new Vendor(record.Vendor?.Experience ?? 0, services.StuffHelper),
            NextUpdateDateTime = record.NextUpdateDateTime,
            ManualRefreshIndex = ByName<ServiceTypeEnum>(record.ManualRefreshIndex),
            ExpiredSpecialOffers = record.ExpiredSpecialOffers,
            PurchasedSpecialOffers = record.PurchasedSpecialOffers,
            PurchasedTalismanOffersLimited = record.PurchasedTalismanOffersLimited,
            OfferTimersLimited =
                record.PurchasedOffersTimeLimited
                    .WhereKnown("limited offer", limit => limit.Key, limit => services.Stuff.Get<ShopGoldOffers>().Has(limit.Key))
                    .Select(Limit),
            CurrencyRealSpent = record.CurrencyRealSpent,
            LastIndexDailyOffers = record.LastIndexDailyOffers,
            DailyOfferTimer = SavedTime.At(record.DailyOfferTimer?.LastTime ?? 0),
        });

        IEnumerable<T> Stock<T>(Save.V16.Stock? stock)
        {
            IEnumerable<Save.V16.Offer> known = (stock?.Offers ?? []).WhereKnown("offer", NameOf, HasRow);
            return GetOffered(known, "offer", NameOf, offer => OfferFactory.Create(offer, player, services)).Cast<T>();
        }

        // Returns whether the offer can still be sold. Special and limited offers need their table row for this.
        bool HasRow(Save.V16.Offer offer) => ((OfferEnum)offer.Type, (OfferLimitType)offer.LimitType) switch
        {
            (OfferEnum.SpecialOffer, _) => OfferFactory.SpecialOfferExists(offer.Key, services.Stuff),
            (_, OfferLimitType.Gold) => services.Stuff.Get<ShopGoldOffers>().Has(offer.Key),
            (_, OfferLimitType.Talisman) => services.Stuff.Get<ShopTalismanOffersMap>().Has(offer.Key),
            _ => true,
        };

        GoldOfferLimit Limit(Save.V7.GoldLimit limit)
        {
            TimeSpan window = TimeSpan.FromHours(services.Stuff.Get<ShopGoldOffers>().Row(limit.Key).OfferRefreshTime);
            var timer = new TimerInterval(services.Clock, window, SavedTime.At(limit.Timer));
            return new GoldOfferLimit(limit.Key, limit.CountPurchased, timer);
        }
    }

    private static string NameOf(Save.V16.Offer offer) => offer.Key == "" ? $"{offer.Id}" : offer.Key;

    private static Save.V16.Shop StoreShop(Shop shop) => new()
    {
        SoftCommonStock = GetStock(shop.SoftCommonStock.CurrentObjects),
        HardCommonStock = GetStock(shop.HardCommonStock.CurrentObjects),
        SpecialStock = GetStock(shop.SpecialStock.CurrentObjects),
        Vendor = new Save.Vendor(shop.Vendor.Experience),
        NextUpdateDateTime = shop.DeliveryTimer.ReadyTime.Ticks,
        ManualRefreshIndex = { ByNumber(shop.ManualRefreshIndex) },
        ExpiredSpecialOffers = { shop.ExpiredSpecialOffers },
        PurchasedSpecialOffers = { shop.PurchasedSpecialOffers },
        PurchasedTalismanOffersLimited = { shop.PurchasedTalismanOffersLimited.ToDictionary() },
        PurchasedOffersTimeLimited =
        {
            shop.OfferTimersLimited.Where(limit => !limit.Timer.IsReady)
                .Select(limit => new Save.V7.GoldLimit(limit.Key, limit.CountPurchased, limit.Timer.LastTime.Ticks)),
        },
        CurrencyRealSpent = shop.CurrencyRealSpent,
        LastIndexDailyOffers = { shop.LastIndexDailyOffers },
        DailyOfferTimer = shop.DailyOfferTimer,
    };

    private static Save.Services StoreServices(Services services) =>
        new(services.ServicesDict.Values.Select(service => new Save.Service((int)service.Key, service.Index)));

    private static SubscriptionCollection LoadSubscriptions(IEnumerable<Save.V15.Subscription> records, IStuff stuff, TimeProvider clock)
    {
        var subscriptions = new SubscriptionCollection(clock);
        subscriptions.Init(stuff);
        foreach (Save.V15.Subscription saved in records)
            subscriptions.AddSavedSubscription(saved.Key, saved.ActivatingTime, saved.ReceivedRewards);
        return subscriptions;
    }

    private static IEnumerable<Save.V15.Subscription> StoreSubscriptions(SubscriptionCollection collection) =>
        collection.Subscriptions.Select(running =>
            new Save.V15.Subscription(running.Info.Key, running.TimerInterval.LastTime.Ticks, running.LastReceivedRewardIndex));
}
