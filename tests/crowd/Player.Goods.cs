namespace Cinderlot.Crowd;

// This part crafts, buys and upgrades.
internal sealed partial class Player
{
    private const string Coins = nameof(CurrencyEnum.Soft);

    // Crafting a material of the next rarity needs this number of materials. Equipment needs no more of them.
    private const int MaterialsInAPiece = 3;

    // The key of the stamps, which the player needs for manuals and for some quests.
    private const string Stamp = "questitem_stamp";
    private const int StampsKept = 3;

    // An offer is cheap if its price is at most a quarter of the player's coins or gems. He buys cheap offers even while he is saving. The
    // limits for the fees for new offers and new recruits use this factor, too.
    private const int CheapPart = 4;

    // Items and resources that the shop has offered for coins and may offer again.
    private readonly Dictionary<string, OfferContent> seenOffers = [];

    private IEnumerable<Receipt> Recipes => state.Data.Workshop.Drawings.Select(drawing => drawing.Receipt)
        .Concat(state.Data.Workshop.Blueprints.Select(plan => plan.Receipt).Where(recipe => state.Held(recipe.Key) > 0))
        .Where(recipe => recipe.Unlocked);

    /// <summary>
    /// Returns the currencies, resources and items that are missing for a price. The player keeps one tank of fuel for expeditions.
    /// </summary>
    private IEnumerable<string> FindMissing(PriceMessage price, int times = 1) =>
        from part in price.PriceUnits
        let key = PlayerState.NameOf(part)
        where state.Held(key) - (key == Fuel ? state.CarStat(CarStatsEnum.Fuel) : 0) < part.Amount * times
        select key;

    private bool Affords(PriceMessage? price)
    {
        string[] missing = [.. price is null ? [] : FindMissing(price)];
        lacking.UnionWith(missing);
        return price is not null && missing.Length == 0;
    }

    private async Task<bool> BuyAsync(Terms terms, string method, object? argument = null)
    {
        if (!Affords(terms.Price)) return false;
        await CallAsync(method, argument, terms);
        return true;
    }

    /// <summary>
    /// Buys something that changes prices and limits. The simulated player reads the new prices and limits only from the snapshot at login,
    /// so his visit ends.
    /// </summary>
    private async Task<bool> UpgradeAsync(Terms terms, string method, object? argument = null)
    {
        if (played >= visitEnds || !await BuyAsync(terms, method, argument)) return false;
        visitEnds = played;
        return true;
    }

    private async Task CraftAsync()
    {
        foreach (Receipt recipe in Recipes.ToArray())
        {
            string key = recipe.Product.ItemKey;
            var kind = (ReceiptProductType)recipe.Product.ProductType;
            int wanted = kind switch
            {
                ReceiptProductType.QuestItem when key == Manual && state.Held(Stamp) <= StampsKept => 0,
                ReceiptProductType.QuestItem => key == Medkit ? 3 : 1,
                ReceiptProductType.CraftMaterial when lackedBefore.Contains(key) => MaterialsInAPiece,
                ReceiptProductType.Mod when WantsMod(recipe.Product.Rarity) => 1,
                _ => 0,
            };
            bool canAfford = true;
            while (canAfford && state.Held(key) < wanted && state.HasRoomFor([new Item()]))
                canAfford = await BuyAsync(new(recipe.Price, (key, 1)), nameof(Calls.CraftItem), new CraftItemRequest(recipe.Key, 1));

            if (kind == ReceiptProductType.Equipment && state.HasRoomFor([new Item { Type = (int)ItemEnum.EquipmentItem }]))
                await CraftGearAsync(recipe);
        }
    }

    /// <summary>
    /// Buys the needed items from the shop. If the shop could offer more of them and the fee for new offers is low, also pays for new
    /// offers.
    /// </summary>
    private async Task ShopAsync()
    {
        await BuyUsefulOffersAsync();
        while (seenOffers.Values.Any(Wants) && state.Data.Shop.SoftRefreshPrice is var fee
            && fee.PriceUnits[0].Amount * CheapPart <= state.Held(Coins) - (NextHirePrice ?? 0))
        {
            diary.CountEvent("pays for new offers in the shop");
            await BuyAsync(new(fee), nameof(Calls.RefreshShopManually), new RefreshShopManuallyRequest((int)CurrencyEnum.Soft));
            await BuyUsefulOffersAsync();
        }
    }

    /// <summary>
    /// Buys the needed items. For gems, the player buys only cheap offers, contracts and nanites. For coins, he also buys expensive offers,
    /// unless he is saving coins for something else.
    /// </summary>
    private async Task BuyUsefulOffersAsync()
    {
        foreach (Offer offer in state.Data.Shop.HardCommonStock.Offers.Where(offer => offer.Quantity > 0))
        {
            if (offer.Content is [{ Item: { } item } goods] && Wants(goods)
                && ((ItemEnum)item.Type is ItemEnum.ContractItem or ItemEnum.NaniteItem || IsCheap(offer)))
            {
                await PurchaseAsync(offer);
            }
        }

        foreach (Offer offer in state.Data.Shop.SoftCommonStock.Offers.Where(offer => offer.Content.Count == 1))
        {
            seenOffers[KeyOf(offer.Content[0])] = offer.Content[0];
            while (offer.Quantity > 0 && Wants(offer.Content[0]) && (IsCheap(offer) || !lacking.Contains(Coins))
                && await PurchaseAsync(offer)) { }
        }
    }

    private bool IsCheap(Offer offer) =>
        offer.Price.PriceUnits.All(part => part.Amount * CheapPart <= state.Held(PlayerState.NameOf(part)));

    private bool Wants(OfferContent goods)
    {
        if (goods.Item is { } item && IsUsefulContract(item)) return !state.Warehouse.Any(IsUsefulContract);

        string key = KeyOf(goods);
        return lackedBefore.Contains(key) && (goods.Item is null ? !state.IsFull(key) : state.Held(key) < MaterialsInAPiece);
    }

    private static string KeyOf(OfferContent goods) => goods.Item?.Key ?? $"{(ResourceEnum)goods.ResourceType}";

    private async Task<bool> PurchaseAsync(Offer offer)
    {
        OfferContent goods = offer.Content[0];
        string key = KeyOf(goods);
        if (goods.Item is { } item ? !state.HasRoomFor([item]) : state.IsFull(key)) return false;
        if (!Affords(offer.Price)) return false;

        await CallAsync(nameof(Calls.ReserveOffer), new ReserveOfferRequest(offer.Id));
        double amount = goods.Item is null ? goods.Amount : PlayerState.UnitsOf(goods.Item);
        await BuyAsync(new(offer.Price, (key, amount)), nameof(Calls.PurchaseOffer), new PurchaseOfferRequest(offer.Id, 1));
        offer.Quantity--;
        return true;
    }

    /// <summary>Spends arena tokens on needed items, on fuel, and on chests that are at least epic.</summary>
    private async Task SpendTokensAsync()
    {
        foreach (Offer offer in state.Data.Arena.Shop.Stock.Offers.Where(offer => offer.Quantity > 0 && IsAvailable(offer)))
        {
            if (offer.Content is not [{ Item: { } item } goods]) continue;
            bool isTreat = item is { Type: (int)ItemEnum.ChestItem, Rarity: >= (int)RarityEnum.Epic };
            if (!Wants(goods) && !(IsFuelSalvage(item) && lackedBefore.Contains(Fuel)) && !isTreat) continue;
            if (!state.HasRoomFor([item]) || !Affords(offer.Price)) continue;

            await CallAsync(nameof(Calls.ReserveArenaShopOffer), new ReserveArenaShopOfferRequest(offer.Id));
            var terms = new Terms(offer.Price, (item.Key, PlayerState.UnitsOf(item)));
            await CallAsync(nameof(Calls.PurchaseArenaShopOffer), new PurchaseArenaShopOfferRequest(offer.Id, 1), terms);
            offer.Quantity--;
        }
    }

    private bool IsAvailable(Offer offer)
    {
        ArenaStartData arena = state.Data.Arena;
        Dictionary<string, int> ranks = arena.Leagues.Select(league => (league.Key, league.Priority))
            .Concat(arena.SuperLeagues.Select(league => (league.Key, league.Priority))).ToDictionary();
        return offer.Requirements.All(demand => ranks[arena.Rating.HighestSeasonLeague] <= ranks[demand.LeagueKey]);
    }

    private async Task BuildAsync()
    {
        if (FreeCar < 0) await UpgradeAsync(new(state.Data.GarageManagerData.BuyCarPrice), nameof(Calls.BuyCar), "Spare");

        if (state.Stores.Sum(store => store.MaxWorkers) > state.Data.ManorData.CurrentLevelWorkersCount && !state.Data.ManorData.IsMaxLevel
            && !IsSavedUp(state.Data.ManorData.UpgradePrice))
        {
            await UpgradeAsync(new(state.Data.ManorData.UpgradePrice), nameof(Calls.PumpManor));
        }

        if (state.IsOpen(BuildingType.Workshop)) await ImproveWorkshopAndCarsAsync();

        foreach (var store in state.Stores.Where(store => store is { IsMaxValue: false, BuildingType: not (int)ResourceEnum.ArenaInterst }))
        {
            if (state.IsFull(PlayerState.NameOf(store)) && lackedBefore.Contains(PlayerState.NameOf(store)))
                await UpgradeAsync(new(store.UpgradeCost), nameof(Calls.UpgradeStorageLevel), store.BuildingType);
        }
    }

    private async Task ImproveWorkshopAndCarsAsync()
    {
        // The workshop is upgraded when the heroes' level is high enough, or when the storage for scrap is full.
        if (state.Data.Workshop.WorkshopUpgradeInfo is { } next && !IsSavedUp(next.Price)
            && (next.Level * 4 <= Strength / 4 || state.IsFull(nameof(ResourceEnum.Scrap))))
        {
            await UpgradeAsync(new(next.Price, [.. next.FreeBlueprints.Select(gift => (gift.Key, 1.0))]), nameof(Calls.UpgradeWorkshop));
        }

        Receipt? part = Recipes.Where(recipe => recipe.Product is { UpgradeKey: not "" } upgrade
            && upgrade.UpgradeLevel == state.Data.GarageManagerData.StatLevels[upgrade.UpgradeType] + 1).MinBy(_ => random.Next());
        if (part is not null && !IsSavedUp(part.Price)) await UpgradeAsync(new(part.Price), nameof(Calls.UpgradeCar), part.Key);
    }

    /// <summary>
    /// Whether this price contains a currency, resource or item that the player is saving for the next tavern upgrade. He saves only
    /// while the tavern limits the level of his main heroes.
    /// </summary>
    private bool IsSavedUp(PriceMessage? price) =>
        price is not null && MainHeroes.Min(hero => hero.Level) >= state.Data.TavernData.CurrentMaxLevelHeroes
        && state.Data.TavernData.PriceNextLevelUpgrade is { } tavern
        && price.PriceUnits.Select(PlayerState.NameOf).Intersect(tavern.PriceUnits.Select(PlayerState.NameOf)).Any();
}
