using System.Text.RegularExpressions;

namespace Brassfold.Cinderlot.Tests.Rules;

/// <summary>
/// Tests tables with mistakes that the build now rejects, but with which a host must still start. Features that use the wrong rows may
/// fail, but players must not lose items or money.
/// </summary>
public sealed class FaultyTableTests
{
    private static readonly int BestFame = World.Stuff.Get<JobsFameLevels>().Max(row => row.Level);
    private static readonly string BestLeague = ArenaSetup.CommonLeagues[^1].Key;

    /// <summary>Tables with goods that do not exist and with other mistakes. Some of them affect only advanced players.</summary>
    private static readonly IStuff Faulty = World.Edited(
        ("ABTesting.csv", World.StartInTown),
        ("ShopBarOffers.csv", table => table + "\nthin_air,1000000,Hard,1,Chest,no_such_chest,1,Rare,2,99"),
        ("PromoterShop.csv", table => table + $"\nthin_air,1000000,VictoryToken,1,Chest,no_such_chest,1,Rare,{BestLeague},0"),
        ("TavernParams.csv", table => Regex.Replace(table, @"(?m)^([2-9],\d+,\d+),.*", "$1,0,0,0,0,0,0")),
        ("JobRewardSpecial.csv", table => table.Replace(",99,", $",{BestFame},")),
        ("ShopServices.csv", table => table.Replace("shop_refresh_soft,2,", "shop_refresh_soft,3,")),
        ("ShopSpecialOffersKeys.csv", table => table + """

            thin_air,thin_air,1,0,a,b,Never,,0,60,1,1,,,true
            gems,gems,1,0,a,b,Never,,0,60,1,1,,,true
            """),
        ("ShopOfferDaily.csv", table => table + "\nthin_air,1,0,1,Chest,no_such_chest,1,Rare\ngems,1,0,1,Currency,Hard,7,Rare"),
        ("CraftItemBlueprint.csv", table => table + "\nplan,unique_pistol,recipe_odd,Epic,0,500,0,UniqueEquipment"),
        ("CraftItemRecipes.csv", table => table + "\nrecipe_odd,Items,no_such_thing,1"),
        ("ChestKeys.csv", table => table + "\nplan_box,Common,1,hat_box,none,0"),
        ("ChestContent.csv", table => table + "\nplan_box,Blueprint,plan,1,1\nplan_box,QuestItem,questitem_medkit,3,1"));

    [Fact]
    public async Task The_player_does_not_pay_for_goods_that_cannot_be_created()
    {
        Game game = await StartAdvancedAsync();
        string before = DescribeOffers(game);

        await game.RejectedAsync("Cant generate thin_air", Calls.RefreshShopManually, new((int)CurrencyEnum.Soft));
        await game.RejectedAsync("Cant generate thin_air", Calls.ArenaShopManualRefresh, new((int)CurrencyEnum.VictoryToken));
        await game.RejectedAsync("weights must be greater than 0", Calls.ForceGenerateNewMercenariesForAds);

        Assert.Equal(before, DescribeOffers(game));
        Assert.True(game.Player.AdCooldowns.GetTavernRefreshMercenaries().IsReady);
    }

    [Fact]
    public async Task A_player_who_cannot_pay_is_rejected_before_any_random_goods_are_generated()
    {
        Game game = await StartAdvancedAsync();
        game.Set(CurrencyEnum.Soft, 0);
        game.Set(CurrencyEnum.Hard, 0);
        game.Set(CurrencyEnum.VictoryToken, 0);
        await game.CallAsync(Calls.ForceGenerateNewMercenariesSkipAds);

        await game.RejectedAsync("Not enough currency", Calls.RefreshShopManually, new((int)CurrencyEnum.Soft));
        await game.RejectedAsync("Not enough currency", Calls.ArenaShopManualRefresh, new((int)CurrencyEnum.VictoryToken));
        await game.RejectedAsync("Not enough currency", Calls.ForcedGenerationOfMercenariesForSoftCurrency);
        await game.RejectedAsync("Not enough currency", Calls.ForceRefreshMissions);
        await game.RejectedAsync("more ads in tavern that you can", Calls.ForceGenerateNewMercenariesForAds);
    }

    [Fact]
    public async Task The_player_keeps_the_previous_offers_if_a_free_refresh_cannot_create_new_ones()
    {
        Game game = await StartAdvancedAsync();
        string before = DescribeOffers(game);

        await game.LogoutAsync();
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        await game.LoginAsync();
        Assert.Equal(4, game.Host.Log.Errors.Count(error => error.StartsWith("A delivery failed and will be repeated")));
        foreach (var tick in new[] { Calls.ShopTimerTick, Calls.ArenaShopRefreshTimerTick, Calls.TavernTimerTick, Calls.AvanpostTimerTick })
        {
            await game.CallAsync(tick);
            Assert.Empty(game.PushNames);
        }

        Assert.Equal(before, DescribeOffers(game));
    }

    [Fact]
    public async Task A_missing_row_in_the_price_list_does_not_prevent_the_login()
    {
        Game game = await Shopping.StartAsync(Faulty);
        await game.CallAsync(Calls.RefreshShopManually, new((int)CurrencyEnum.Soft));

        await game.LoginAgainAsync();

        Assert.Equal(3, game.Player.Shop.ManualRefreshIndex[ServiceTypeEnum.shop_refresh_soft]);
    }

    [Fact]
    public async Task An_invalid_daily_offer_does_not_prevent_the_creation_of_other_daily_offers()
    {
        Game game = await Shopping.StartAsync(Faulty);

        await game.CallAsync(Calls.UpdateDailyOffers);

        Assert.Equal("gems", game.Pushed(Pushes.AddSpecialOffer).SpecialOffer.Key);
    }

    [Fact]
    public async Task A_blueprint_with_an_invalid_recipe_does_not_prevent_other_rewards()
    {
        Game game = await Shopping.StartAsync(Faulty);

        await game.CallAsync(Calls.RecycleItem, new Msg.RecycleItemArgs(false, game.Give<Item>("plan_box").Id));

        Assert.Equal((1, 3), (game.Held("plan"), game.Held("questitem_medkit")));
        await game.Connection.CloseAsync();
        await game.LoginAsync();
    }

    private static async Task<Game> StartAdvancedAsync()
    {
        Game game = await Shopping.StartAsync(Faulty);
        game.Set(CurrencyEnum.VictoryToken, Shopping.InitialMoney);
        game.Player.Tavern.Level = 2;
        game.Player.Avanpost.FameLevel.Set(BestFame, 0);
        game.Player.Arena.HighestSeasonLeague = BestLeague;
        await Lib.Model.Arena.ArenaProfiles.UpdatePvpPublicProfile(game.Account, game.Player.Arena, heroes: []);
        return game;
    }

    private static string DescribeOffers(Game game) => string.Join(
        ' ',
        [
            .. game.GetCurrentOffers().Concat(game.Player.Arena.Shop.Offers.CurrentObjects).Select(offer => offer.Id),
            .. game.Player.Tavern.Recruits.CurrentObjects.Select(recruit => recruit.Id),
            .. game.Player.Avanpost.AvailableMissions.CurrentObjects.Select(mission => mission.Id),
        ]);
}
