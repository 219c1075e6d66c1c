/*
 * Plays one long game in which a seeded random generator picks the requests, so that their choice
 * repeats from run to run. Each visit sets new balances, levels and one resource, and then makes a
 * few steps that reserve, refresh, wait or buy. A step reads the state before its request, derives
 * what must follow from success or refusal, and compares. Expected items, error texts, recent
 * offers and the number of purchases are gathered in fields over the whole run, and the test
 * checks the totals at the end.
 */
using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>Sends random valid and invalid requests to the shop and compares the result with the offers that were shown.</summary>
public sealed class RandomShoppingTests
{
    /// <summary>
    /// Together with the steps this makes 8000 requests or waits. Fewer might not reach the
    /// purchases and error kinds that the end of the test demands.
    /// </summary>
    private const int Visits = 2000;
    private const int StepsPerVisit = 4;

    private readonly System.Random random = new(18);
    /// <summary>
    /// Maps an item to the number the player should hold: what he had before the first attempt to
    /// buy it, plus the units sold since.
    /// </summary>
    private readonly Dictionary<string, int> expectedItems = [];
    private readonly HashSet<string> errors = [];
    /// <summary>
    /// Ordered from oldest to newest, since new offers are added at the end and old ones are
    /// removed from the front.
    /// </summary>
    private readonly List<CommonOffer> seen = [];
    private Game game = null!;
    /// <summary>
    /// Counts successful purchases, not units.
    /// </summary>
    private int purchases;

    [Fact]
    public async Task The_player_always_gets_what_a_shop_offer_has_announced()
    {
        game = await Game.StartAsync(World.Town);
        for (int visit = 0; visit < Visits; visit++)
        {
            StartVisit();
            for (int step = 0; step < StepsPerVisit; step++)
                await StepAsync();
        }

        Assert.All(expectedItems, goods => Assert.Equal(goods.Value, game.Held(goods.Key)));
        // The lower end of 1 demands that the run has bought each limited talisman at least once;
        // the upper end is the limit itself.
        Assert.All(game.Stuff.Get<ShopTalismanOffersMap>().Where(row => row.MaxBuyoutAmount > 0),
            row => Assert.InRange(game.Held(row.TalismanKey), 1, row.MaxBuyoutAmount));

        // The test is only useful if there were enough purchases and all kinds of errors.
        Assert.InRange(purchases, Visits / 2, int.MaxValue);
        foreach (string text in new[] { "Wrong quantity", "more quantity", "Can not pay", "Stocks doesn't", "over capacity", "Not enough" })
            Assert.Contains(errors, error => error.Contains(text));
    }

    private void StartVisit()
    {
        game.Set(CurrencyEnum.Soft, random.Next(5000));
        game.Set(CurrencyEnum.Hard, random.Next(800));
        game.Player.Workshop.Level = random.Next(1, 9);
        game.Player.Tavern.Level = random.Next(1, 9);
        ResourceEnum resource = game.Stuff.Get<ShopResourcesTable>()[random.Next(game.Stuff.Get<ShopResourcesTable>().Count)].ResourceType;
        // The new amount lies below the capacity, so a store that earlier purchases had overfilled
        // can take goods again.
        game.Set(resource, random.Next(game.Store(resource).Capacity));
    }

    private async Task StepAsync()
    {
        // Remembers the last 80 offers, so that the test also tries to buy some that are no longer available.
        seen.AddRange([.. game.GetCurrentOffers().Except(seen)]);
        // With 95 offers remembered, the oldest 15 go; with 80 or fewer, the count is 0 and
        // nothing is removed.
        seen.RemoveRange(0, Math.Max(0, seen.Count - 80));
        CommonOffer offer = seen[random.Next(seen.Count)];

        // Of ten equally likely numbers, three stand for reserving, refreshing and waiting, and
        // the other seven for a purchase.
        switch (random.Next(10))
        {
            case 0:
                await TryAsync(nameof(Calls.ReserveOffer), new Msg.ReserveOfferRequest(offer.Id));
                break;
            case 1:
                await RefreshAsync((CurrencyEnum)random.Next(2));
                break;
            case 2:
                game.Host.Time.Advance(TimeSpan.FromMinutes(random.Next(200)));
                await game.CallAsync(Calls.ShopTimerTick);
                // Time may pass without a new stock, so the offers are checked as new only if the
                // push was sent.
                if (game.PushNames.Contains(nameof(Pushes.ShopTick))) AssertNewOffers();
                break;
            default:
                // Three of four purchases ask for one unit. The rest ask for -1 to 6, which
                // includes invalid quantities and more than is left.
                await BuyAsync(offer, quantity: random.Next(4) == 0 ? random.Next(-1, 7) : 1);
                break;
        }

        Assert.All(game.Player.Currencies.AsDictionary().Values, balance => Assert.True(balance >= 0));
    }

    private async Task RefreshAsync(CurrencyEnum currency)
    {
        int price = ((CurrencyPriceUnit)game.Player.Shop.GetRefreshPrice(currency).PriceUnits.Single()).Amount;
        int before = game.Balance(currency);

        bool done = await TryAsync(nameof(Calls.RefreshShopManually), new Msg.RefreshShopManuallyRequest((int)currency));

        // A refresh must succeed exactly when the balance covers its price, and a refused one may
        // cost nothing.
        Assert.Equal(before >= price, done);
        Assert.Equal(done ? before - price : before, game.Balance(currency));
        if (done) AssertNewOffers();
    }

    private async Task BuyAsync(CommonOffer offer, int quantity)
    {
        CurrencyPriceUnit cost = offer.Cost();
        OfferContent goods = offer.OfferContent.Single();
        int money = game.Balance(cost.CurrencyType);
        int units = offer.Quantity;
        float amount = AmountOf(goods);
        string? itemKey = (goods as ItemOfferContent)?.Item.Key ?? (goods as BlueprintOfferContent)?.Item.Key;
        // Only the first attempt stores the starting number. It has to come before the request, or
        // the units just bought would be counted twice.
        if (itemKey is not null) expectedItems.TryAdd(itemKey, game.Held(itemKey));

        // A refused request counts as 0 units sold, so the checks below hold for both outcomes: at
        // a price of 30, two units turn 100 coins into 40, and a refusal leaves 100.
        int sold = await TryAsync(nameof(Calls.PurchaseOffer), new Msg.PurchaseOfferRequest(offer.Id, quantity)) ? quantity : 0;

        Assert.InRange(sold, 0, units);
        Assert.Equal(money - sold * cost.Amount, game.Balance(cost.CurrencyType));
        // Items are only added up here and compared at the end of the run. A drawing is owned or
        // not, a resource grows by its amount per unit, and a service by one step.
        if (itemKey is not null) expectedItems[itemKey] += sold;
        else if (goods is DrawingOfferContent) Assert.Equal(sold > 0 ? 1 : amount, AmountOf(goods));
        else Assert.Equal(amount + sold * ((goods as ResourceOfferContent)?.Amount ?? 1), AmountOf(goods));
        purchases += Math.Sign(sold);

        // A period must begin with a purchase, so its count is at least 1 and at most the amount
        // in the row.
        foreach (GoldOfferLimit window in game.Player.Shop.OfferTimersLimited)
            Assert.InRange(window.CountPurchased, 1, game.Stuff.Get<ShopGoldOffers>().Row(window.Key).ItemAmount);
    }

    /// <summary>
    /// Items and blueprints give 0 here, because their number is followed in expectedItems.
    /// </summary>
    private float AmountOf(OfferContent goods) => goods switch
    {
        ResourceOfferContent resource => game.Store(resource.ResourceType).Amount,
        ServiceOfferContent service => game.Player.Services.Get(service.ServiceKey).Index,
        DrawingOfferContent drawing => game.Player.Workshop.IsReceiptUnlocked(drawing.Drawing.Key) ? 1 : 0,
        _ => 0,
    };

    private void AssertNewOffers()
    {
        Assert.Distinct(game.GetCurrentOffers().Select(offer => offer.Key));
        // Ids must rise with each new stock. This works because the offers just made are not added
        // to the remembered ones until the next step.
        ulong lastSeen = seen.Max(offer => offer.Id);
        Assert.DoesNotContain(game.GetCurrentOffers(), offer => offer.Id <= lastSeen || offer.Quantity < 1);
        AssertNewStock(CurrencyEnum.Soft, game.Player.Shop.SoftCommonStock.CurrentObjects);
        AssertNewStock(CurrencyEnum.Hard, game.Player.Shop.HardCommonStock.CurrentObjects);
    }

    private void AssertNewStock(CurrencyEnum currency, IReadOnlyList<CommonOffer> offers)
    {
        ShopStruct balance = game.Stuff.GlobalVariables.Shop;
        Player player = game.Player;
        int forge = player.Workshop.Level;
        Assert.Equal(balance.DiscountAmount, offers.Count(offer => offer.Price.Discount is { Value: > 0.19f and < 0.36f }));

        // Adds up the offers found per table. The sum equals the whole stock only if no offer
        // comes from a row that is locked, used up or priced in another currency.
        int listed =
            CountOffers<ShopCraftMaterialsTable>(balance.ShopOffersCraftAmount, row => row.ForgeUnlockLevel <= forge
                && !(row.ItemType == "Designs" && player.Workshop.IsReceiptUnlocked(row.ItemKey)))
            + CountOffers<ShopResourcesTable>(balance.ShopOffersResourceAmount, _ => true)
            + CountOffers<ShopMiscTable>(balance.ShopOffersMiscAmount, row =>
                row.ItemType != "Service" || player.Services.Get(row.ItemKey).UsesLeft > 0)
            + CountOffers<ShopBarOffersTable>(balance.ShopOffersBarAmount, row =>
                row.TavernLevelUnlock <= player.Tavern.Level && player.Tavern.Level < row.TavernLevelLock)
            + CountOffers<ShopTalismanOffersMap>(balance.ShopOffersTalismanAmount, row =>
                row.ForgeUnlockLevel <= forge && (row.MaxBuyoutAmount == 0 || game.Held(row.TalismanKey) < row.MaxBuyoutAmount))
            + CountOffers<ShopGoldOffers>(balance.ShopGoldOfferAmount, row =>
                !player.Shop.OfferTimersLimited.Any(window => window.Key == row.Key && window.CountPurchased == row.ItemAmount));
        Assert.Equal(offers.Count, listed);

        int CountOffers<T>(int maxAmount, Func<T, bool> isAvailable) where T : ShopOffersTableBase
        {
            HashSet<string> available =
                [.. game.Stuff.Get<T>().Where(row => row.Currency == currency && isAvailable(row)).Select(row => row.Key)];
            int offered = offers.Count(offer => available.Contains(offer.Key));
            // A table fills its places as far as it can: with 5 places and 3 available rows,
            // exactly 3 offers must be there.
            Assert.Equal(Math.Min(maxAmount, available.Count), offered);
            return offered;
        }
    }

    private async Task<bool> TryAsync(string method, object request)
    {
        // No exception means that the request was accepted. The text of a refusal is kept for the
        // check of the error kinds at the end.
        if (await Record.ExceptionAsync(() => game.CallAsync(method, request)) is not { } error) return true;

        errors.Add(error.Message);
        return false;
    }
}
