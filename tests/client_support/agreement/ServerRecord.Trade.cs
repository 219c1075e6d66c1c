/*
 * Registers how the saved outpost, shops, offers and prices are matched with the client's models.
 * The rules nest: a shop leads to stocks, these to offers, and an offer to its content and price,
 * with Compare looking up the next set by the class of the saved message. The first rule of a set
 * also names the entries when such messages stand in a list, so it must identify an entry. Saved
 * times are UTC ticks and go through Utc or Local, depending on how the client's model holds the
 * time.
 */
using Brassfold.Cinderlot.Model.Avanpost;
using Brassfold.Cinderlot.Model.Price;
using Brassfold.Cinderlot.Model.Shop;
using Brassfold.Cinderlot.Model.Subscriptions;
using Save = Brassfold.Cinderlot.Lib.Save;

namespace Brassfold.Cinderlot.Tests.Play;

// Compares the outpost and the shops.
public sealed partial class ServerRecord
{
    /// <summary>
    /// Reads a property of an offer's content, or returns <paramref name="otherwise"/> if the content has no such property. The saved
    /// message has fields for all types of goods, but each client class has only those of its own type.
    /// </summary>
    private static object? Part(IOfferContent content, string name, object? otherwise) => Values.Property(content, name) ?? otherwise;

    /// <summary>Leaves out expired offers, because the server removes them only at the next login.</summary>
    private static IEnumerable<Save.V16.Offer> StillOnSale(Save.V16.Shop shop, IEnumerable<Save.V16.Offer> offers) =>
        offers.Where(offer => !shop.ExpiredSpecialOffers.Contains(offer.Key));

    private void AddTrade()
    {
        AddOutpost();
        AddShop();
        AddOffers();
    }

    private void AddOutpost()
    {
        // The mission counter belongs to a day. Dividing the current ticks by the ticks of a day
        // gives the number of the current UTC day, so a counter of 3 that was last refreshed on an
        // earlier day counts as 0, and one refreshed today stays 3. If the client's own reset time
        // has already passed, its count is outdated and the field is skipped.
        Add<Save.V16.Avanpost, IAvanpostModel>()
            .Same(saved => saved.FameLevel, outpost => outpost.FameLevel.Level)
            .Same(saved => saved.FamePoints, outpost => outpost.FameLevel.Points)
            .Same(saved => saved.Factions, outpost => outpost.Factions)
            .Same(saved => saved.AvailableMissions, outpost => outpost.AvailableMissions)
            .Same(saved => saved.ActiveMissions, outpost => outpost.ActiveMissions)
            .Same(saved => Utc(saved.NextRefreshDateTime), outpost => outpost.DeliveryTimer.ReadyTime)
            .Same(
                saved => saved.LastMissionsLimitRefresh < Now / TimeSpan.TicksPerDay ? 0 : saved.MissionsCounter,
                outpost => outpost.ResetLimitIn < Local(Now) ? FieldRules.Unknown : outpost.MissionsLimitUsed)
            .ServerOnly(saved => (saved.ForceRefreshCounter, saved.MissionsSlotsPurchased), OnlyItsEffect);

        Add<Save.Faction, IFactionInfo>()
            .Same(saved => saved.Key, faction => faction.Key)
            .Same(saved => saved.RelationshipLevel, faction => faction.FactionLevel.Level)
            .Same(saved => saved.RelationshipPoints, faction => faction.FactionLevel.Points);

        // The duration is a whole number on one side and a double on the other. They still agree
        // because Values.Agree falls back to comparing text, where 3600 and 3600.0 are both
        // written as "3600".
        Add<Save.V16.AvailableMission, IAvailableMissionModel>()
            .Same(saved => saved.Id, job => job.Id)
            .Same(saved => saved.Key, job => job.Key)
            .Same(saved => saved.Faction, job => job.Faction)
            .Same(saved => saved.DurationSeconds, job => job.DurationTime.TotalSeconds)
            .Same(saved => saved.RequirePower, job => job.RequirePower)
            .Same(saved => saved.RequireClasses, job => job.RequireRoles)
            .Same(saved => saved.IsLocked, job => job.IsLocked)
            .Same(saved => saved.Items, job => job.RewardItems)
            .Same(saved => saved.FameReward, job => job.FameReward)
            .Same(saved => saved.FactionReward, job => job.FactionReward)
            .Same(saved => saved.CurrencyReward, job => job.RewardCurrencies);

        // The client holds the completion time as ticks in local time, so the saved UTC time is
        // shifted before the comparison. At an offset of two hours, a saved 10:00 must match 12:00
        // on the client. The car index identifies a mission in the list.
        Add<Save.V16.ActiveMission, IActiveMissionModel>()
            .Same(saved => saved.CarIndex, job => job.CarIndex)
            .Same(saved => saved.Key, job => job.Key)
            .Same(saved => saved.Faction, job => job.Faction)
            .Same(saved => Local(saved.CompleteTime), job => new DateTime(job.CompleteTime))
            .Same(saved => saved.Items, job => job.Items)
            .Same(saved => saved.FameReward, job => job.FameReward)
            .Same(saved => saved.FactionReward, job => job.FactionReward)
            .Same(saved => saved.CurrencyReward, job => job.CurrencyRewards);

        Add<Save.CurrencyReward, ICurrencyInfo>()
            .Same(saved => saved.Type, pay => pay.Type)
            .Same(saved => saved.Amount, pay => pay.Amount);
    }

    private void AddShop()
    {
        // The server keeps its special offers in one stock, but the client splits them into a
        // public list and a private one for offers that are not activated yet. Both are joined
        // here, or each waiting offer would be reported as missing. The private fields are found
        // by name, so renaming one fails only at run time.
        Add<Save.V16.Shop, IShopModel>()
            .Same(saved => saved.SoftCommonStock, shop => shop.SoftCommonOffers)
            .Same(saved => saved.HardCommonStock, shop => shop.HardCommonOffers)
            .Same(
                saved => StillOnSale(saved, saved.SpecialStock.Offers),
                shop => shop.SpecialOffers.Concat(Values.Private<List<SpecialOffer>>(shop, "notActivatedSpecialOffers")))
            .Same(saved => Utc(saved.NextUpdateDateTime), shop => shop.DeliveryTimer.ReadyTime)
            .Same(saved => saved.DailyOfferTimer, shop => Values.Private<TimerModel>(shop, "dailyOffersRefresh"))
            .ServerOnly(saved => saved.HardStock, Retired)
            .ServerOnly(saved => (saved.Vendor, saved.ManualRefreshIndex), OnlyItsEffect)
            .ServerOnly(
                saved => (saved.ExpiredSpecialOffers, saved.PurchasedSpecialOffers, saved.PurchasedTalismanOffersLimited,
                    saved.PurchasedOffersTimeLimited, saved.CurrencyRealSpent, saved.LastIndexDailyOffers),
                "The history from which the server selects new offers.");

        // The activation time is compared without an offset, unlike the times of an offer, because
        // the subscription's timer is compared in UTC.
        Add<Save.V15.Subscription, ISubscriptionItem>()
            .Same(saved => saved.Key, subscription => subscription.Key)
            .Same(saved => Utc(saved.ActivatingTime), subscription => subscription.TimerModel.LastTime)
            .ServerOnly(saved => saved.ReceivedRewards, "A login sends the step before the one that the player can claim today.");
    }

    private void AddOffers()
    {
        // The saved stock is a message around a list, while the client has just the list. This
        // rule passes the client's list on unchanged, so that Compare goes on to match the offers
        // themselves.
        Add<Save.V16.Stock, IEnumerable<IOffer>>()
            .Same(saved => saved.Offers, offers => offers);

        // The name of the enum member must equal the name of the client's class, so renaming
        // either one makes the offers disagree. Price and quantity exist only in a CommonOffer,
        // and the daily fields only in a SpecialOffer. For other classes the rules supply null, 0
        // or false instead of skipping the field, so a special offer that was saved with a
        // quantity of 2 is reported against 0.
        Add<Save.V16.Offer, Offer>()
            .Same(saved => saved.Id, offer => offer.Id)
            .Same(saved => saved.Key, offer => offer.Key)
            .Same(saved => $"{(OfferEnum)saved.Type}", offer => offer.GetType().Name)
            .Same(saved => saved.OfferContent, offer => offer.OfferContent)
            .Same(saved => saved.Price, offer => (offer as CommonOffer)?.Price)
            .Same(saved => saved.Quantity, offer => (offer as CommonOffer)?.Quantity.Value ?? 0)
            .Same(saved => saved.IsRepurchasable, offer => offer is CommonOffer { IsRepurchasable: true })
            .Same(saved => saved.WasShown, offer => offer is SpecialOffer { WasShown.Value: true })
            .Same(saved => saved.DailyOffer, offer => offer is SpecialOffer { DailyOffer: true })
            .Same(saved => saved.DailyOfferIndex, offer => (offer as SpecialOffer)?.DailyOfferIndex ?? 0)
            .Same(saved => Local(saved.ActivatingTime), offer => DueTime((offer as SpecialOffer)?.ActivatingTimer))
            .Same(saved => Local(saved.EndTime), offer => DueTime((offer as SpecialOffer)?.EndTimer.Value))
            .ServerOnly(saved => saved.LimitType, "Selects the server's counter that a purchase increases.");

        // Part looks up properties by name at run time, so a renamed property silently turns into
        // the fallback value. The fallback must equal what the saved message holds for goods
        // without that field, such as 0 for an amount. The drawing key is nested inside another
        // object and therefore needs its own cast.
        Add<Save.V16.OfferContent, IOfferContent>()
            .Same(saved => KindOfGoods((OfferContentEnum)saved.Type), goods => goods.GetType().Name)
            .Same(saved => saved.Rarity, goods => Part(goods, "Rarity", 0))
            .Same(saved => saved.Amount, goods => Part(goods, "Amount", 0))
            .Same(saved => saved.Item, goods => Part(goods, "Item", null))
            .Same(saved => saved.Key, goods => Part(goods, "Key", ""))
            .Same(saved => saved.ResourceType, goods => Part(goods, "ResourceType", 0))
            .Same(saved => saved.CurrencyType, goods => Part(goods, "CurrencyType", 0))
            .Same(saved => saved.ServiceKey, goods => Part(goods, "ServiceKey", ""))
            .Same(saved => saved.DrawingKey, goods => (goods as IDrawingOfferContent)?.Drawing.Key ?? "")
            .Same(saved => saved.CharacterKey, goods => Part(goods, "CharacterKey", ""))
            .Same(saved => saved.PowerMin, goods => Part(goods, "PowerMin", null))
            .Same(saved => saved.PowerMax, goods => Part(goods, "PowerMax", null));

        // The generated property is called Price_ because a C# class cannot have a member with its
        // own name. A price without a discount counts as a discount of 0.
        Add<Save.Price, IPrice>()
            .Same(saved => saved.Price_, price => price.PriceUnits)
            .Same(saved => saved.Discount, price => price.Discount?.Value ?? 0);

        // The enum members are named like the client's classes with "Message" appended, so the
        // suffix is added before the names are compared. Rarity is read only for mod, craft and
        // chest items. Another kind of item unit is expected to be saved with rarity 0, even if
        // its class has a rarity.
        Add<Save.PriceUnit, IQuantitativePriceUnit>()
            .Same(saved => $"{(PriceUnitEnum)saved.Type}", unit => $"{unit.GetType().Name}Message")
            .Same(saved => saved.Amount, unit => unit.Amount)
            .Same(saved => saved.CurrencyType, unit => (unit as ICurrencyPriceUnit)?.CurrencyType ?? 0)
            .Same(saved => saved.ResourceType, unit => (unit as IResourcePriceUnit)?.ResourceType ?? 0)
            .Same(saved => saved.ItemKey, unit => (unit as IItemPriceUnit)?.ItemKey ?? "")
            .Same(saved => saved.ModType, unit => (unit as IModItemPriceUnit)?.Type ?? 0)
            .Same(
                saved => saved.Rarity,
                unit => unit is IModItemPriceUnit or ICraftItemPriceUnit or IChestItemPriceUnit ? ((IItemPriceUnit)unit).Rarity : 0);

        // A missing or destroyed timer has no due time to compare, so Compare skips the field
        // whatever the server saved.
        static object DueTime(ClientSessionTimer? timer) => timer is { Destroyed: false } ? timer.NextTickDateTime : FieldRules.Unknown;

        // Returns the name of the client's class for a type of goods. The client uses ItemOfferContent also for subscriptions and quest
        // items.
        static string KindOfGoods(OfferContentEnum kind) => kind switch
        {
            OfferContentEnum.SubscriptionOfferContent or OfferContentEnum.QuestItemOfferContent => nameof(ItemOfferContent),
            _ => $"{kind}",
        };
    }
}
