using Brassfold.Cinderlot.Lib.Model.Shop;

namespace Brassfold.Cinderlot.Tests.Rules;

public sealed class SpecialOfferTests
{
    private const string Keys = "ShopSpecialOffersKeys.csv";
    private const string Goods = "ShopSpecialOffersContent.csv";
    private const string Drawing = "design_laurel_hat";

    private static readonly string Blueprint = World.Stuff.Get<CraftEquipmentBlueprintsMap>()[0].Key;

    /// <summary>
    /// Four offers: "first" starts ten minutes after a design was unlocked, and "second" after the end of "first". "off" is disabled.
    /// "loyal" starts when a design is unlocked, but only if the player has already spent more than one dollar on gems.
    /// </summary>
    private static readonly IStuff Series = World.With(
        (Keys, $"first,sundries,1.99,0,a,b,DrawingUnlocked,{Drawing},10,60,1,1,series,consecutive,false"),
        (Keys, "second,road_pack,0.99,0,a,b,SpecialOfferEnd,first,0,60,1,1,series,consecutive,false"),
        (Keys, $"off,road_pack,0.99,0,a,b,DrawingUnlocked,{Drawing},0,60,1,0,,,false"),
        (Keys, $"loyal,road_pack,0.99,0,a,b,DrawingUnlocked,{Drawing},0,60,1,1,,,false"),
        ("ShopSpecialOffersCustomEvents.csv", "loyal,CurrencyRealSpent,More,1"),
        (Goods, "sundries,Talisman,offer_talisman_lighter,1,Rare"),
        (Goods, "sundries,QuestItems,questitem_manual,5,Rare"),
        (Goods, "sundries,QuestItems,questitem_manual,2,Rare"),
        (Goods, $"sundries,Blueprint,{Blueprint},2,Rare"),
        (Goods, $"sundries,Drawing,{Drawing},1,Common"));

    private static readonly IStuff Triggers = World.With(
        (Keys, "any_recipe,road_pack,1,0,a,b,RecipeReceived,,0,60,1,1,,,false"),
        (Keys, "one_recipe,road_pack,1,0,a,b,RecipeReceived,r1,0,60,1,1,,,false"),
        (Keys, "any_drawing,road_pack,1,0,a,b,DrawingUnlocked,,0,60,1,1,,,false"),
        (Keys, "level_five,road_pack,1,0,a,b,TavernLevelup,5.0,0,60,1,1,,,false"),
        (Keys, "any_level,road_pack,1,0,a,b,TavernLevelup,x,0,60,1,1,,,false"));

    [Theory]
    [InlineData("recipe", "r1", "any_recipe one_recipe")]
    [InlineData("recipe", "r2", "any_recipe")]
    [InlineData("drawing", "r1", "")]
    [InlineData("tavern", "5", "level_five any_level")]
    [InlineData("tavern", "4", "any_level")]
    public void An_event_in_the_game_triggers_the_special_offers_whose_conditions_it_meets(string kind, string parameter, string expected)
    {
        IngameEvent raised = kind switch
        {
            "recipe" => new RecipeReceivedIngameEvent(parameter),
            "drawing" => new DrawingUnlockedIngameEvent(parameter),
            _ => new TavernLevelupIngameEvent(int.Parse(parameter)),
        };

        Assert.Equal(expected, string.Join(' ', SpecialOfferTriggers.GetRows(raised, Triggers).Select(row => row.Key)));
    }

    [Fact]
    public async Task An_invalid_offer_does_not_affect_the_action_that_triggered_it()
    {
        Game game = await Game.StartAsync(World.With(
            (Keys, $"broken,thin_air,1.99,0,a,b,DrawingUnlocked,{Drawing},0,60,1,1,,,false"),
            (Goods, "thin_air,Chest,no_such_chest,1,Common"),
            ("ChestKeys.csv", "hat_box,Common,1,hat_box,none,0"),
            ("ChestContent.csv", $"hat_box,Drawing,{Drawing},1,1")));

        await game.CallAsync(Calls.RecycleItem, new Msg.RecycleItemArgs(false, game.Give<Item>("hat_box").Id));

        Assert.True(game.Player.Workshop.IsReceiptUnlocked(Drawing));
        Assert.Contains("broken", Assert.Single(game.Host.Log.Errors));
    }

    [Fact]
    public async Task A_special_offer_starts_after_its_delay_and_triggers_the_next_one_after_its_end()
    {
        Game game = await Shopping.StartAsync(Series);
        Msg.Offer offer = Assert.Single(UnlockDrawing(game));
        Assert.Equal(("first", false, 600_000), (offer.Key, offer.IsActive, offer.ActivatingDelayMilliseconds));
        Assert.Equal(new Msg.OfferGroup("series", (int)OfferGroupType.Consecutive, 0, 2), offer.Group);
        var opened = new Msg.SpecialOfferActivatingTimeExpiredRequest(offer.Id);
        var ended = new Msg.SpecialOfferEndTimeExpiredRequest(offer.Id);

        await game.RejectedAsync("Trying to activate first while activating time is not expired.",
            Calls.SpecialOfferActivatingTimeExpired, opened);
        game.Host.Time.Advance(TimeSpan.FromSeconds(597));
        await game.CallAsync(Calls.SpecialOfferActivatingTimeExpired, opened);
        Assert.True(game.Player.Shop.FindSpecialOffer(offer.Id)!.IsActive);

        await game.LoginAgainAsync(away: TimeSpan.FromDays(40));
        Msg.Offer unseen = InStock(game).Single();
        Assert.Equal((int.MinValue, 3_600_000), (unseen.ActivatingDelayMilliseconds, unseen.DurationMilliseconds));

        await game.CallAsync(Calls.SpecialOfferShown, new Msg.SpecialOfferShownRequest(offer.Id));
        game.Host.Time.Advance(TimeSpan.FromMinutes(30));
        await game.CallAsync(Calls.SpecialOfferShown, new Msg.SpecialOfferShownRequest(offer.Id));
        await game.RejectedAsync("Trying to remove first while end time is not reached.", Calls.SpecialOfferEndTimeExpired, ended);
        game.Host.Time.Advance(TimeSpan.FromMinutes(30) - TimeSpan.FromSeconds(3));
        await game.CallAsync(Calls.SpecialOfferEndTimeExpired, ended);
        Assert.Equal("second", game.Pushed(Pushes.AddSpecialOffer).SpecialOffer.Key);
        await game.CallAsync(Calls.SpecialOfferEndTimeExpired, ended);
        Assert.Equal(["first"], game.Player.Shop.ExpiredSpecialOffers);

        await game.LoginAgainAsync(away: TimeSpan.FromMinutes(1));
        Assert.Equal("second", InStock(game).Single().Key);
        Assert.DoesNotContain("first", game.Snapshot.Shop.SpecialOfferKeys);
        Assert.Empty(UnlockDrawing(game));
    }

    [Fact]
    public async Task A_special_offer_appears_when_its_conditions_are_met_and_is_not_repeated_after_the_purchase()
    {
        Game game = await Shopping.StartAsync(Series);
        UnlockDrawing(game);

        game.Session.UpdateCurrencyRealSpent(["gems_pinch", "no_such_pack"]);
        Assert.Empty(UnlockDrawing(game));
        game.Session.UpdateCurrencyRealSpent(["gems_pinch"]);
        Msg.Offer loyal = Assert.Single(UnlockDrawing(game));

        game.Deliver(loyal.Id);
        Assert.Null(game.Player.Shop.FindSpecialOffer(loyal.Id));
        Assert.Empty(UnlockDrawing(game));
    }

    [Fact]
    public async Task The_buyer_of_a_special_offer_gets_everything_that_its_table_lists()
    {
        foreach (ShopSpecialOffersKeys row in Series.Get<ShopSpecialOffersKeys>().Where(row => !row.DailyOffer && row.IsActive == 1))
        {
            Game game = await Shopping.StartAsync(Series);
            game.Session.UpdateCurrencyRealSpent(["gems_hat"]);
            SpecialOffer offer = game.Player.Shop.TryAddSpecialOffer(row, game.Player)!;
            IReadOnlyList<ShopSpecialOffersContentTable> goods = Series.Get<ShopSpecialOffersContentTable>().WithKey(row.ContentKey);
            await game.LoginAgainAsync();
            Assert.Equal(goods.Count, InStock(game).Single().Content.Count);
            await game.CannotBuyAsync("not supported", offer);

            AssertDelivers(game, offer.Id, goods);
        }
    }

    [Fact]
    public async Task The_stats_of_a_bought_hero_are_in_the_announced_ranges()
    {
        Game game = await Shopping.StartAsync();
        ShopSpecialOffersKeys row = game.Stuff.Get<ShopSpecialOffersKeys>().Row("offer_field_surgeon");
        SpecialOffer offer = game.Player.Shop.TryAddSpecialOffer(row, game.Player)!;
        CharacterOfferContent shown = offer.OfferContent.OfType<CharacterOfferContent>().Single();

        Hero hero = game.Player.FindHero(game.Deliver(offer.Id).AddedCharacers.Single().Id);

        Assert.Equal(shown.Rarity, hero.Rarity);
        var (min, max) = shown.StatsMin.Zip(shown.StatsMax).Single(range => range.First.Type == StatType.Technic);
        Assert.InRange(hero.Stats[StatType.Technic].Value, Math.Floor(min.Value), Math.Ceiling(max.Value));
    }

    [Fact]
    public async Task The_daily_offer_changes_each_day_and_stays_the_same_after_a_login()
    {
        Game game = await Shopping.StartAsync();
        await game.CallAsync(Calls.UpdateDailyOffers);
        Assert.Empty(game.PushNames); // the workshop's level is too low for daily offers
        game.Player.Workshop.Level = 3;

        foreach ((int day, bool isBought) in new[] { (1, true), (2, false), (1, false), (2, true) })
        {
            await game.LoginAgainAsync(away: TimeSpan.FromDays(3.1));
            Assert.Empty(InStock(game));

            await game.CallAsync(Calls.UpdateDailyOffers);
            Msg.Offer offer = game.Pushed(Pushes.AddSpecialOffer).SpecialOffer;
            TimeSpan untilMidnight = TimeSpan.FromDays(1) - game.Host.Time.GetUtcNow().TimeOfDay;
            Assert.Equal((day, true), (offer.DailyOfferIndex, offer.IsActive));
            Assert.Equal((int)untilMidnight.TotalMilliseconds, offer.DurationMilliseconds);

            await game.LoginAgainAsync();
            await game.CallAsync(Calls.UpdateDailyOffers);
            Assert.Empty(game.PushNames);

            if (!isBought) continue;

            IEnumerable<ShopOfferDaily> goods = game.Stuff.Get<ShopOfferDaily>().Where(row => row.OfferIndex == day);
            AssertDelivers(game, offer.Id, [.. goods.Where(row => row.MapDifficulty == game.Player.DungeonLevel)]);
        }
    }

    [Fact]
    public async Task The_daily_offer_is_the_same_after_a_login_even_if_the_player_has_unlocked_a_harder_location()
    {
        Game game = await Shopping.StartAsync(World.With(("ShopOfferDaily.csv", "of_the_day,3,1,1,Currency,Hard,7,Rare")));
        game.Player.Workshop.Level = 3;
        game.Player.Shop.LastIndexDailyOffers["offer_of_the_day"] = 2;
        await game.CallAsync(Calls.UpdateDailyOffers);
        Msg.Offer offer = game.Pushed(Pushes.AddSpecialOffer).SpecialOffer;

        game.Player.Garage.SetUnlocked(game.Stuff.Get<DungeonsTable>().First(row => row.DungeonLevel == 2).Key, unlocked: true);
        await game.LoginAgainAsync();

        Assert.Equal(2, game.Player.DungeonLevel);
        Assert.Equal(offer.Content, InStock(game).Single().Content);
    }

    private static IList<Msg.Offer> InStock(Game game) => game.Snapshot.Shop.SpecialStock.Offers;

    /// <summary>Unlocks a design and returns the special offers that were sent for it.</summary>
    private static Msg.Offer[] UnlockDrawing(Game game)
    {
        game.Connection.Pushes.Clear();
        game.Player.Workshop.Learn(DrawingFactory.Create(Drawing, game.Stuff, new StuffHelper(game.Stuff)));
        IEnumerable<object?> pushed = game.Connection.Pushes.Select(push => push.Argument);
        return [.. pushed.OfType<Msg.AddSpecialOfferMessage>().Select(message => message.SpecialOffer)];
    }

    private static void AssertDelivers(Game game, ulong offerId, IReadOnlyList<IGenericContent> goods)
    {
        Assert.NotEmpty(goods);
        IGrouping<string, IGenericContent>[] kinds = [.. goods.GroupBy(row => row.ItemKey)];
        int[] expected = [.. kinds.Select(kind => Owned(kind.First()) + kind.Sum(row => row.ItemAmount))];

        game.Deliver(offerId);

        Assert.Equal(expected, kinds.Select(kind => Owned(kind.First())));

        int Owned(IGenericContent row) => row.ItemType switch
        {
            "Currency" => game.Balance(Enum.Parse<CurrencyEnum>(row.ItemKey)),
            "Character" => game.Player.Heroes.Count(),
            "Drawing" => game.Player.Workshop.IsReceiptUnlocked(row.ItemKey) ? 1 : 0,
            "Talisman" => game.Held(game.Stuff.Get<ShopTalismanOffersMap>().Row(row.ItemKey).TalismanKey),
            "Subscription" => game.Player.SubscriptionCollection.Subscriptions.Count,
            _ => game.Held(row.ItemKey),
        };
    }
}
