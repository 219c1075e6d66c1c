using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Lib.Model.Arena.Shop;
using Cinderlot.Tests.Support;
using static Brassfold.Cinderlot.Tests.Rules.ArenaSetup;

namespace Brassfold.Cinderlot.Tests.Rules;

public class SeasonTests
{
    private const int Tokens = (int)CurrencyEnum.VictoryToken;

    private static readonly TimeSpan Season = TimeSpan.FromHours(Balance.RatingSeasonLength);

    [Theory]
    [InlineData(3, 1)]
    [InlineData(1, 0)]
    public async Task A_player_who_was_away_for_several_seasons_gets_only_one_reward_and_drops_by_at_most_two_leagues(
        int league, int leagueAfter)
    {
        Game game = await CalibratedAt(CommonLeagues[league].StartElo + 10);
        game.Player.Arena.Dirty = true;
        Msg.RewardToShowResponse promised = game.Snapshot.Arena.Rating.SeasonRewardToShow;

        await game.LoginAgainAsync(away: Season * 3);

        Msg.ArenaStartData arena = game.Snapshot.Arena;
        Assert.Equal(promised.RewardCurrencies, arena.SeasonReward.RewardCurrencies);
        Assert.Equal(promised.RewardItems.Select(item => item.Key), arena.SeasonReward.RewardItemsToShow.Select(item => item.Key));
        Assert.Equal(((int)RatingType.Calibration, CommonLeagues[leagueAfter].StartElo), (arena.Rating.RatingType, arena.Rating.Elo));

        AssertShopIsFor(leagueAfter, game);

        string holdings = game.DescribeHoldings();
        await game.LoginAgainAsync();
        Assert.Equal((null, holdings), (game.Snapshot.Arena.SeasonReward, game.DescribeHoldings()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(15)]
    public async Task A_player_gets_his_season_reward_even_if_an_update_has_removed_his_league_or_made_the_seasons_longer(int seasonsAhead)
    {
        Game game = await CalibratedAt(CommonLeagues[3].StartElo);
        Msg.RewardToShowResponse promised = game.Snapshot.Arena.Rating.SeasonRewardToShow;
        game.Player.Arena.HighestSeasonLeague = "removed";
        game.Player.Arena.Calibration.SeasonNumber += seasonsAhead;
        await ArenaProfiles.UpdatePvpPublicProfile(game.Account, game.Player.Arena, []);

        await game.LoginAgainAsync(Season);

        Assert.Equal(promised.RewardCurrencies, game.Snapshot.Arena.SeasonReward?.RewardCurrencies);
        Assert.Equal(game.Player.Arena.CurrentSeason, game.Player.Arena.Calibration.SeasonNumber);
    }

    [Fact]
    public async Task After_the_end_of_a_season_the_shop_has_offers_for_the_new_league()
    {
        Game game = await CalibratedAt(CommonLeagues[3].StartElo);
        game.Host.Time.Advance(Season);

        await game.CallAsync(Calls.ArenaShopRefreshTimerTick);

        Assert.Equal([nameof(Pushes.UpdateSeasonResponse), nameof(Pushes.ArenaShopRefreshTick)], game.PushNames);
        AssertShopIsFor(1, game);
    }

    [Fact]
    public async Task A_crash_after_the_end_of_a_season_does_not_cause_a_second_reward()
    {
        Game game = await CalibratedAt(Balance.StartElo);
        TimerInterval seasons = game.Player.Arena.SeasonTimer;
        DateTime end = seasons.LastTime + Season * game.Player.Arena.CurrentSeason;
        game.Host.Time.SetUtcNow(new DateTimeOffset(end, TimeSpan.Zero).AddSeconds(-1));

        // The regular save is due in this call, so the next one is only due much later. The season reward must be saved without waiting for
        // it.
        await game.CallAsync(Calls.SeasonTimerTick);
        game.Host.Time.Advance(TimeSpan.FromSeconds(2));
        await game.CallAsync(Calls.SeasonTimerTick);
        Assert.NotNull(game.Pushed(Pushes.UpdateSeasonResponse).SeasonReward);
        int tokens = game.Balance(CurrencyEnum.VictoryToken);

        await game.LoginAsync();

        Assert.Equal((null, tokens), (game.Snapshot.Arena.SeasonReward, game.Balance(CurrencyEnum.VictoryToken)));
    }

    [Theory]
    [InlineData("logout")]
    [InlineData("crash")]
    [InlineData("second request")]
    public async Task A_season_reward_is_shown_only_once_even_after_a_crash(string then)
    {
        Game game = await CalibratedAt(Balance.StartElo);
        await game.LoginAgainAsync(away: Season);
        int shown = game.Snapshot.Arena.SeasonReward.RewardCurrencies[Tokens] + game.Snapshot.Currencies.Currencies[Tokens];
        string holdings = game.DescribeHoldings();

        if (then == "logout") await game.LogoutAsync();
        if (then != "second request") await game.ConnectAsync();
        Msg.PlayerInitData next = await game.CallAsync(Calls.GetInitializePlayerData);

        Assert.Equal((null, shown, holdings), (next.Arena.SeasonReward, next.Currencies.Currencies[Tokens], game.DescribeHoldings()));
    }

    [Fact]
    public async Task Without_a_finished_calibration_a_player_gets_no_season_reward_and_keeps_his_rating()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.CallAsync(Calls.SeasonTimerTick);
        Assert.Empty(game.PushNames);

        game.Host.Time.Advance(Season);
        await game.CallAsync(Calls.SeasonTimerTick);

        var update = game.Pushed(Pushes.UpdateSeasonResponse);
        Assert.Equal((null, Balance.StartElo), (update.SeasonReward, update.Rating.Elo));
    }

    [Fact]
    public async Task A_battle_that_ends_after_its_season_does_not_change_the_reward()
    {
        Game game = await CalibratedAt(Balance.SuperLeagueEloStart + 100);
        for (int rival = 0; rival < 15; rival++)
            await game.AddRival(Balance.SuperLeagueEloStart + 1000);
        await game.LoginAgainAsync();
        Msg.RatingResponse rating = game.Snapshot.Arena.Rating;
        Assert.Equal((int)ShowType.Percent, rating.ShowType);

        BotBattle battle = await game.StartPvpAsync();
        game.Host.Time.Advance(Season);
        await game.CallAsync(Calls.ArenaBattleEnd, await game.FightAsync(battle));
        await game.LoginAgainAsync();

        Assert.Equal(rating.SeasonRewardToShow.RewardCurrencies, game.Snapshot.Arena.SeasonReward.RewardCurrencies);
    }

    [Fact]
    public async Task A_player_who_drops_to_a_lower_league_sees_the_lower_season_reward_of_that_league()
    {
        Game game = await CalibratedAt(CommonLeagues[0].StartElo);
        game.Player.Arena.HighestSeasonLeague = CommonLeagues[1].Key;
        game.Host.Time.Advance(Season);

        await game.CallAsync(Calls.SeasonTimerTick);

        var update = game.Pushed(Pushes.UpdateSeasonResponse);
        int announced = update.Rating.SeasonRewardToShow.RewardCurrencies[Tokens];
        Assert.True(announced < update.SeasonReward.RewardCurrencies[Tokens]);
    }

    [Fact]
    public async Task A_league_that_the_player_reaches_because_others_lose_counts_for_his_season_reward()
    {
        Game game = await CalibratedAt(CommonLeagues[^1].StartElo);
        List<InMemoryPlayer> rivals = [];
        for (int rival = 0; rival < 15; rival++) rivals.Add(await game.AddRival(Balance.SuperLeagueEloStart + 1));
        game.Player.Arena.Elo = Balance.SuperLeagueEloStart;
        await ArenaProfiles.UpdatePvpPublicProfile(game.Account, game.Player.Arena, []);
        await game.LoginAgainAsync();
        int before = game.Snapshot.Arena.Rating.SeasonRewardToShow.RewardCurrencies[Tokens];

        var beaten = new Arena(game.Stuff, game.Host.Time, game.Player.Arena.Shop) { Elo = Balance.StartElo };
        foreach (InMemoryPlayer rival in rivals) await ArenaProfiles.UpdatePvpPublicProfile(rival, beaten, []);
        await game.LoginAgainAsync();
        int promised = game.Snapshot.Arena.Rating.SeasonRewardToShow.RewardCurrencies[Tokens];
        Assert.True(promised > before);

        game.Host.Time.Advance(Season);
        await game.LoginAgainAsync();
        Assert.Equal(promised, game.Snapshot.Arena.SeasonReward.RewardCurrencies[Tokens]);
    }

    [Theory]
    [InlineData(0, ShowType.Number, 1f)]
    [InlineData(9, ShowType.Number, 10f)]
    [InlineData(15, ShowType.Percent, 0.75f)]
    public async Task In_a_super_league_the_best_players_see_their_rank_and_all_others_a_percentage(
        int playersAbove, ShowType shownAs, float shown)
    {
        Game game = await CalibratedAt(Balance.SuperLeagueEloStart);
        for (int rival = 0; rival < 19; rival++)
            await game.AddRival(Balance.SuperLeagueEloStart + (rival < playersAbove ? 1 : 0));

        await game.LoginAgainAsync();

        Msg.RatingResponse rating = game.Snapshot.Arena.Rating;
        Assert.Equal(((int)RatingType.SuperLeague, (int)shownAs, shown), (rating.RatingType, rating.ShowType, rating.ShowValue));
    }

    [Fact]
    public async Task Only_gems_and_ads_can_raise_the_arena_energy_above_its_maximum()
    {
        Game game = await Game.StartAsync(World.Town);
        var interval = TimeSpan.FromSeconds(Balance.ArenaAttentionRecoveryTime);
        game.Set(ResourceEnum.ArenaInterst, 0);
        game.Player.PvpEnergy.Restart();

        Assert.Equal(0, await EnergyAfter(interval / 2));
        // The client's clock may be slightly ahead, so the server accepts a request that comes a few seconds too early.
        Assert.Equal(Balance.ArenaAttentionAmount, await EnergyAfter(interval / 2 - TimeSpan.FromSeconds(3)));
        Assert.Equal(2 * Balance.ArenaAttentionAmount, await EnergyAfter(interval * 1.5));
        Assert.Equal(2 * Balance.ArenaAttentionAmount, await EnergyAfter(TimeSpan.Zero));
        Assert.Equal(Balance.ArenaAttentionMax, await EnergyAfter(interval * 1000));

        await game.RejectedAsync("for ArenaInterst tickets", Calls.PurchasePvPEnergy);
        game.Set(CurrencyEnum.Hard, Balance.ArenaAttentionCapCost);
        await game.CallAsync(Calls.PurchasePvPEnergy);
        Assert.Equal(0, game.Balance(CurrencyEnum.Hard));
        await game.CallAsync(Calls.GetArenaTicketsForAds);
        await game.RejectedAsync("not ready", Calls.GetArenaTicketsForAds);
        int forAdvertisement = game.Stuff.GlobalVariables.RewardedAds.ArenaInterestRefilAmount;
        Assert.Equal(2 * Balance.ArenaAttentionMax + forAdvertisement, await EnergyAfter(interval * 2));

        async Task<float> EnergyAfter(TimeSpan wait)
        {
            game.Host.Time.Advance(wait);
            await game.CallAsync(Calls.UpdatePvPEnergy);
            return game.Store(ResourceEnum.ArenaInterst).Amount;
        }
    }

    private static void AssertShopIsFor(int league, Game game)
    {
        string[] forSale = [.. CommonLeagues.Take(league + 1 + Balance.OfferLeagueDeltaMax).Select(row => row.Key)];
        Assert.All(
            game.Player.Arena.Shop.Offers.CurrentObjects.SelectMany(offer => offer.Requirements).Cast<ArenaLeagueOfferRequirement>(),
            requirement => Assert.Contains(requirement.LeagueKey, forSale));
    }
}
