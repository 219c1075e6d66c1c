using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>One player shops at random, now honestly and now not, while the test keeps his books from what he was shown.</summary>
public sealed class RandomShoppingTests
{
    private const int Visits = 2000;
    private const int StepsInVisit = 4;

    private readonly System.Random dice = new(18);
    private readonly Dictionary<string, int> itemsPaidFor = [];
    private readonly HashSet<string> refusals = [];
    private readonly List<CommonOffer> seen = [];
    private Game game = null!;
    private int purchases;

    [Fact]
    public async Task Goods_equal_what_was_paid_and_the_shelves_keep_to_the_tables()
    {
        game = await Game.StartAsync(World.Town);
        for (int visit = 0; visit < Visits; visit++)
        {
            Arrive();
            for (int step = 0; step < StepsInVisit; step++)
                await StepAsync();
        }

        Assert.All(itemsPaidFor, goods => Assert.Equal(goods.Value, game.Held(goods.Key)));
        Assert.All(game.Stuff.Get<ShopTalismanOffersMap>().Where(row => row.MaxBuyoutAmount > 0),
            row => Assert.InRange(game.Held(row.TalismanKey), 1, row.MaxBuyoutAmount));

        // The walk is worth something only if it both bought and ran into each refusal.
        Assert.InRange(purchases, Visits / 2, int.MaxValue);
        foreach (string text in new[] { "Wrong quantity", "more quantity", "Can not pay", "Stocks doesn't", "over capacity", "Not enough" })
            Assert.Contains(refusals, refusal => refusal.Contains(text));
    }

    private void Arrive()
    {
        game.Set(CurrencyEnum.Soft, dice.Next(5000));
        game.Set(CurrencyEnum.Hard, dice.Next(800));
        game.Player.Workshop.Level = dice.Next(1, 9);
        game.Player.Tavern.Level = dice.Next(1, 9);
        ResourceEnum spent = game.Stuff.Get<ShopResourcesTable>()[dice.Next(game.Stuff.Get<ShopResourcesTable>().Count)].ResourceType;
        game.Set(spent, dice.Next(game.Store(spent).Capacity));
    }

    private async Task StepAsync()
    {
        // Offers of the last few fills: some are still on sale, some are not.
        seen.AddRange([.. game.OnShelves().Except(seen)]);
        seen.RemoveRange(0, Math.Max(0, seen.Count - 80));
        CommonOffer offer = seen[dice.Next(seen.Count)];

        switch (dice.Next(10))
        {
            case 0:
                await TryAsync(nameof(Calls.ReserveOffer), new Msg.ReserveOfferRequest(offer.Id));
                break;
            case 1:
                await RefreshAsync((CurrencyEnum)dice.Next(2));
                break;
            case 2:
                game.Host.Time.Advance(TimeSpan.FromMinutes(dice.Next(200)));
                await game.CallAsync(Calls.ShopTimerTick);
                if (game.PushNames.Contains(nameof(Pushes.ShopTick))) AssertFreshShelves();
                break;
            default:
                await BuyAsync(offer, quantity: dice.Next(4) == 0 ? dice.Next(-1, 7) : 1);
                break;
        }

        Assert.All(game.Player.Currencies.AsDictionary().Values, balance => Assert.True(balance >= 0));
    }

    private async Task RefreshAsync(CurrencyEnum currency)
    {
        int due = ((CurrencyPriceUnit)game.Player.Shop.GetRefreshPrice(currency).PriceUnits.Single()).Amount;
        int before = game.Balance(currency);

        bool done = await TryAsync(nameof(Calls.RefreshShopManually), new Msg.RefreshShopManuallyRequest((int)currency));

        Assert.Equal(before >= due, done);
        Assert.Equal(done ? before - due : before, game.Balance(currency));
        if (done) AssertFreshShelves();
    }

    private async Task BuyAsync(CommonOffer offer, int quantity)
    {
        CurrencyPriceUnit cost = offer.Cost();
        OfferContent goods = offer.OfferContent.Single();
        int money = game.Balance(cost.CurrencyType);
        int units = offer.Quantity;
        float amount = AmountOf(goods);
        string? itemKey = (goods as ItemOfferContent)?.Item.Key ?? (goods as BlueprintOfferContent)?.Item.Key;
        if (itemKey is not null) itemsPaidFor.TryAdd(itemKey, game.Held(itemKey));

        int sold = await TryAsync(nameof(Calls.PurchaseOffer), new Msg.PurchaseOfferRequest(offer.Id, quantity)) ? quantity : 0;

        Assert.InRange(sold, 0, units);
        Assert.Equal(money - sold * cost.Amount, game.Balance(cost.CurrencyType));
        if (itemKey is not null) itemsPaidFor[itemKey] += sold;
        else if (goods is DrawingOfferContent) Assert.Equal(sold > 0 ? 1 : amount, AmountOf(goods));
        else Assert.Equal(amount + sold * ((goods as ResourceOfferContent)?.Amount ?? 1), AmountOf(goods));
        purchases += Math.Sign(sold);

        foreach (GoldOfferLimit window in game.Player.Shop.OfferTimersLimited)
            Assert.InRange(window.CountPurchased, 1, game.Stuff.Get<ShopGoldOffers>().Row(window.Key).ItemAmount);
    }

    private float AmountOf(OfferContent goods) => goods switch
    {
        ResourceOfferContent resource => game.Store(resource.ResourceType).Amount,
        ServiceOfferContent service => game.Player.Services.Get(service.ServiceKey).Index,
        DrawingOfferContent drawing => game.Player.Workshop.IsReceiptUnlocked(drawing.Drawing.Key) ? 1 : 0,
        _ => 0,
    };

    private void AssertFreshShelves()
    {
        Assert.Distinct(game.OnShelves().Select(offer => offer.Key));
        ulong lastSeen = seen.Max(offer => offer.Id);
        Assert.DoesNotContain(game.OnShelves(), offer => offer.Id <= lastSeen || offer.Quantity < 1);
        AssertFreshShelf(CurrencyEnum.Soft, game.Player.Shop.SoftCommonStock.CurrentObjects);
        AssertFreshShelf(CurrencyEnum.Hard, game.Player.Shop.HardCommonStock.CurrentObjects);
    }

    private void AssertFreshShelf(CurrencyEnum currency, IReadOnlyList<CommonOffer> shelf)
    {
        ShopStruct balance = game.Stuff.GlobalVariables.Shop;
        Player player = game.Player;
        int forge = player.Workshop.Level;
        Assert.Equal(balance.DiscountAmount, shelf.Count(offer => offer.Price.Discount is { Value: > 0.19f and < 0.36f }));

        int listed =
            Family<ShopCraftMaterialsTable>(balance.ShopOffersCraftAmount, row => row.ForgeUnlockLevel <= forge
                && !(row.ItemType == "Designs" && player.Workshop.IsReceiptUnlocked(row.ItemKey)))
            + Family<ShopResourcesTable>(balance.ShopOffersResourceAmount, _ => true)
            + Family<ShopMiscTable>(balance.ShopOffersMiscAmount, row =>
                row.ItemType != "Service" || player.Services.Get(row.ItemKey).UsesLeft > 0)
            + Family<ShopBarOffersTable>(balance.ShopOffersBarAmount, row =>
                row.TavernLevelUnlock <= player.Tavern.Level && player.Tavern.Level < row.TavernLevelLock)
            + Family<ShopTalismanOffersMap>(balance.ShopOffersTalismanAmount, row =>
                row.ForgeUnlockLevel <= forge && (row.MaxBuyoutAmount == 0 || game.Held(row.TalismanKey) < row.MaxBuyoutAmount))
            + Family<ShopGoldOffers>(balance.ShopGoldOfferAmount, row =>
                !player.Shop.OfferTimersLimited.Any(window => window.Key == row.Key && window.CountPurchased == row.ItemAmount));
        Assert.Equal(shelf.Count, listed);

        int Family<T>(int wanted, Func<T, bool> isOpen) where T : ShopOffersTableBase
        {
            HashSet<string> open = [.. game.Stuff.Get<T>().Where(row => row.Currency == currency && isOpen(row)).Select(row => row.Key)];
            int offered = shelf.Count(offer => open.Contains(offer.Key));
            Assert.Equal(Math.Min(wanted, open.Count), offered);
            return offered;
        }
    }

    private async Task<bool> TryAsync(string method, object request)
    {
        if (await Record.ExceptionAsync(() => game.CallAsync(method, request)) is not { } error) return true;

        refusals.Add(error.Message);
        return false;
    }
}
