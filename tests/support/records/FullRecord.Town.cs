namespace Brassfold.Cinderlot.Tests.Records;

public sealed partial class FullRecord
{
    private void AddTown(SavedPlayer record)
    {
        record.Downtown.UnlockedBuildings.Add(Enum.GetValues<BuildingType>().Take(3).Select(type => (int)type));
        record.Manor.Level = 2;
        record.Manor.AdsBoostTimerNew = new(now, TimeSpan.TicksPerHour);
        foreach (Save.V8.Building building in record.Manor.Buildings)
        {
            building.Level = 2;
            building.Workers = building.Type % 2;
            building.MaxWorkers = 3;
        }

        foreach (Save.V8.ResourceItem resource in record.Resources.SkipLast(1))
            resource.Amount = 100_000.5f + resource.Type;

        record.Tavern = new(level: 2, extraCapacityLevel: 1, now + 456, new Dictionary<int, int> { [0] = 2, [1] = 3 }, recruits: null);
        foreach (Save.V16.Hero hero in record.Heroes.Take(2))
        {
            string baseClass = stuff.Get<CharacterAppearance>().Row(hero.ApperanceKey).Class;
            int position = record.Tavern.Recruits.Count;
            record.Tavern.Recruits.Add(
                new Save.V2.Recruit((ulong)position, baseClass, hero.ApperanceKey, hero.Rarity, hero.Name, position > 0));
        }

        Save.V9.Workshop workshop = record.Workshop;
        workshop.BlacksmithLevel = 2;
        workshop.BlacksmithExp = 11;
        workshop.Blueprints.Add(stuff.Get<CraftItemBlueprintMap>()[0].Key);
        workshop.CraftHistoryLog.Add([new(0, workshop.Drawings[0], 0), new(1, workshop.Drawings[^1], (int)RarityEnum.Rare)]);

        foreach (Save.V19.DailyQuestGroupData group in (Save.V19.DailyQuestGroupData[])[record.DailyQuests.Day, record.DailyQuests.Week])
        {
            group.Score = 20;
            group.RewardedScore = 10;
            group.Tasks[0].Progress = 1;
            group.Tasks[0].Meta = "faction_horde";
        }

        record.Arena.DailyRewardTaken = true;
        record.Arena.DailyWinsAmount = 3;
        record.Arena.LastEnemies.Add([8, 9]);
    }

    private void AddShop(SavedPlayer record)
    {
        Save.V16.Shop shop = record.Shop;
        shop.Vendor.Experience = 12.5f;
        shop.CurrencyRealSpent = 4.99m;
        shop.ManualRefreshIndex[(int)ServiceTypeEnum.shop_refresh_soft] = 2;
        shop.ExpiredSpecialOffers.Add("offer_missed");
        shop.PurchasedSpecialOffers.Add("offer_bought");
        shop.PurchasedTalismanOffersLimited.Add(stuff.Get<ShopTalismanOffersMap>()[0].Key, 1);
        string limited = stuff.Get<ShopGoldOffers>()[0].Key;
        shop.PurchasedOffersTimeLimited.Add(new Save.V7.GoldLimit(limited, 2, now));
        foreach (Save.V16.Offer offer in shop.HardCommonStock.Offers.Where(offer => offer.Key == limited))
            offer.Quantity -= 2;
        shop.LastIndexDailyOffers.Add("offer_of_the_day", 2);
        shop.DailyOfferTimer = new(now - now % TimeSpan.TicksPerDay);

        Save.V16.Offer special = shop.SpecialStock.Offers[0];
        special.ActivatingTime = now - 1;
        special.EndTime = now + TimeSpan.TicksPerDay;
        special.WasShown = true;
        special.DailyOffer = true;
        special.DailyOfferIndex = 1;

        string chest = stuff.Get<ChestKey>()[0].Key;
        Save.V16.Offer barter = shop.SoftCommonStock.Offers[0];
        barter.Price = new(
            [
                new() { Type = (int)PriceUnitEnum.ResourcePriceUnitMessage, Amount = 1, ResourceType = (int)ResourceEnum.Scrap },
                new() { Type = (int)PriceUnitEnum.ModItemPriceUnitMessage, Amount = 2, ItemKey = "mod_crit_rare", ModType = 1, Rarity = 2 },
                new() { Type = (int)PriceUnitEnum.ChestItemPriceUnitMessage, Amount = 3, ItemKey = chest, Rarity = 1 },
                new() { Type = (int)PriceUnitEnum.QuestItemPriceUnitMessage, Amount = 4, ItemKey = "questitem_medkit" },
            ],
            discount: 0.25f);
        barter.OfferContent.Add(
        [
            new() { Type = (int)OfferContentEnum.DrawingOfferContent, DrawingKey = record.Workshop.Drawings[0], Rarity = 1 },
            new() { Type = (int)OfferContentEnum.ServiceOfferContent, ServiceKey = nameof(ServiceTypeEnum.manor_speedup) },
            new() { Type = (int)OfferContentEnum.EquipmentItemOfferContent, Key = stuff.Get<StuffEquipUniqueKeys>()[0].Key, Rarity = 3 },
        ]);

        record.Services.Services_[0].Index = 1;
        record.Subscriptions.Add(new Save.V15.Subscription(stuff.Get<SubscriptionsKeys>()[0].Key, now, receivedRewards: 2));
    }
}
