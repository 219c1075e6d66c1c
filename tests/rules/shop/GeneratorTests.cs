/*
 * Checks which offers the shop's generators produce, at what price, in what amount and how often.
 * The price test plays through a session: it edits a table as text, starts a game on it and
 * refreshes the stock until a wanted row turns up. The others build one generator part themselves
 * with the services from ServicesOf and call it directly, so that they can look at a weight, a
 * long series of draws or an error without a purchase. The expected numbers come from the table
 * rows of the same game.
 */
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Lib.Model.Shop;
using Brassfold.Cinderlot.Lib.Model.Shop.Generator;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class GeneratorTests
{
    [Fact]
    public async Task The_bonuses_of_the_vendor_reduce_the_prices_of_shop_offers_but_not_those_of_gold_offers()
    {
        // A sale would lower some prices at random. Without sales, the prices before and after the
        // vendor's rise differ by his bonuses alone.
        Game game = await Shopping.StartAsync(World.Edited(("BaseStats.csv", WithoutSales)));
        // The order matters, because the expected values below pick the plain offers by index.
        string[] keys = ["misc_medkit_coins", "bar_short_letter_coins", "resource_fuel_coins", "gold_lost_property"];
        (int Cost, int Units)[] plain = [.. keys.Select(Offered)];

        // The plain offers must be read before this call, since it changes the prices and amounts
        // of later ones.
        game.LevelUpVendor(game.Stuff.Get<ShopShopKeeperTable>().Count);
        IReadOnlyDictionary<VendorBonus, float> bonuses = game.Player.Shop.Vendor.Bonuses;

        (int, int)[] expected =
        [
            (Reduced(plain[0].Cost, VendorBonus.OfferItemCostDecrease), plain[0].Units + (int)bonuses[VendorBonus.OfferItemAmountIncrease]),
            (Reduced(plain[1].Cost, VendorBonus.OfferItemCostDecrease), plain[1].Units),
            (Reduced(plain[2].Cost, VendorBonus.ResourceDiscount), 1),
            plain[3],
        ];
        Assert.Equal(expected, keys.Select(Offered));

        // The cast cuts off the fraction: a cost of 10 with a bonus of 0.25 gives 7.5 and thus 7.
        int Reduced(int cost, VendorBonus bonus) => (int)(cost * (1 - bonuses[bonus]));

        (int, int) Offered(string key)
        {
            CommonOffer offer = game.RefreshUntilOffered(key);
            return (offer.Cost().Amount, offer.Quantity);
        }
    }

    /// <summary>
    /// With the argument set to 4, the factor falls evenly from 4 for an empty store to 1 for a
    /// full one: half full gives 4 - 3 * 0.5 = 2.5. Above the capacity it stays at 1.
    /// </summary>
    [Theory]
    [InlineData(0.0, 4f)]
    [InlineData(0.5, 2.5f)]
    [InlineData(1.0, 1f)]
    [InlineData(1.5, 1f)] // the store contains more than its capacity
    public async Task Resources_are_offered_more_often_if_their_store_is_emptier(double fullness, float factor)
    {
        Game game = await Shopping.StartAsync(World.Edited(("BaseStats.csv", table => Set(table, "NeededResourceArg", 4))));
        ShopResourcesTable row = game.Stuff.Get<ShopResourcesTable>()[0];
        game.Set(row.ResourceType, (float)(fullness * game.Store(row.ResourceType).Capacity));

        Assert.Equal(row.BaseWeight * factor, new ResourceOffersGeneratorPart(ServicesOf(game)).CalculateOfferWeight(game.Player, row));
    }

    [Fact]
    public async Task Shop_offers_are_drawn_in_proportion_to_the_weights_of_their_rows()
    {
        Game game = await Shopping.StartAsync();
        var part = new OtherOffersGeneratorPart(ServicesOf(game));
        ShopMiscTable[] rows = [.. game.Stuff.Get<ShopMiscTable>().Where(row => row.Currency == CurrencyEnum.Soft)];
        const int draws = 4000;

        string[] drawn = [.. Enumerable.Range(0, draws).Select(_ => part.Generate(game.Player, CurrencyEnum.Soft, 1).Single().Key)];

        // Only rows of the drawn currency share the total. With 4000 draws, a row that has a
        // quarter of the weight must come up between 880 and 1120 times.
        float total = rows.Sum(row => row.BaseWeight);
        Assert.All(rows, row => Assert.Equal(row.BaseWeight / total, (double)drawn.Count(key => key == row.Key) / draws, tolerance: 0.03));
    }

    [Fact]
    public async Task The_error_for_an_offer_that_cannot_be_created_names_its_table_row()
    {
        Game game = await Shopping.StartAsync(World.WithFaulty(("ShopMisc.csv", "misc_odd,1,Exp,1,Contracts,contract_rare,1,Rare,1")));
        var part = new OtherOffersGeneratorPart(ServicesOf(game));

        // The game starts in spite of the odd row; the error comes only when offers in the row's
        // currency are generated.
        Exception error = Assert.ThrowsAny<Exception>(() => part.Generate(game.Player, CurrencyEnum.Exp, 1));

        Assert.StartsWith("Cant generate misc_odd in method Generate in class ", error.Message);
    }

    [Fact]
    public async Task The_arena_shop_does_not_offer_items_that_are_far_above_the_league_of_the_player()
    {
        Game game = await Shopping.StartAsync();
        var part = new PromoterOffersGeneratorPart(ServicesOf(game));
        Table<PromoterShop> rows = game.Stuff.Get<PromoterShop>();
        var leagues = new Lib.Model.Arena.Leagues(game.Stuff);
        HashSet<string> seen = [];

        foreach (string league in rows.Select(row => row.LeagueTierUnlock).Distinct())
        {
            // Asking for as many offers as the table has rows keeps the requested amount from
            // hiding a row that this league may see.
            game.Player.Arena.HighestSeasonLeague = league;
            foreach (CommonOffer offer in part.Generate(game.Player, CurrencyEnum.VictoryToken, rows.Count))
            {
                string required = Msg.OfferMessageFactory.Create(offer, game.Stuff).Requirements.Single().LeagueKey;
                Assert.Equal(rows.Row(offer.Key).LeagueTierUnlock, required);
                // Only the upper end is a limit. A league of priority 5 may see an offer that
                // requires priority 2 only if the allowed delta is at least 3; negative
                // differences pass.
                Assert.InRange(
                    leagues.PriorityOf(league) - leagues.PriorityOf(required),
                    int.MinValue,
                    game.Stuff.GlobalVariables.Arena.OfferLeagueDeltaMax);
                seen.Add(offer.Key);
            }
        }

        // Proves that the loop above has checked something: over all leagues, no row may stay
        // unseen.
        Assert.Equal(rows.Count, seen.Count);
    }

    internal static string WithoutSales(string baseStats) => Set(baseStats, "DiscountAmount", 0);

    /// <summary>
    /// Turns "Shop,DiscountAmount,2" into "Shop,DiscountAmount,0". If no line matches, the text
    /// comes back unchanged and no error is raised.
    /// </summary>
    private static string Set(string baseStats, string name, int value) =>
        Regex.Replace(baseStats, $@"Shop,{name},\d+", $"Shop,{name},{value}");

    /// <summary>
    /// The fixed seed makes the draws of a test repeatable. The tables and the clock are those of
    /// the game, but the random numbers are separate from the session's.
    /// </summary>
    private static ModelServices ServicesOf(Game game) =>
        new(game.Stuff, game.Host.Time, new Random(7), new IngameEvents(), new StuffHelper(game.Stuff), new ItemFactory(game.Stuff));
}
