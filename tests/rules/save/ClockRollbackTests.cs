using Brassfold.Cinderlot.Lib.Data;
using Brassfold.Cinderlot.Lib.Model.Arena;
using Brassfold.Cinderlot.Tests.Records;
using static Brassfold.Cinderlot.Tests.Rules.ArenaSetup;

namespace Brassfold.Cinderlot.Tests.Rules.Saves;

/// <summary>Tests logins after the system clock was ahead for some time and was then corrected.</summary>
public sealed class ClockRollbackTests
{
    // The test treats all larger numbers in a save as points in time, because IDs and durations are far smaller.
    private static readonly long FirstMoment = new DateTime(1000, 1, 1).Ticks;

    [Theory]
    [InlineData(0.1)]
    [InlineData(7)]
    [InlineData(20 * 365)]
    public void All_times_in_a_save_are_moved_back_if_the_clock_was_set_back(double days)
    {
        Game game = Game.Register();
        SavedPlayer record = FullRecord.Create(game.Stuff, game.Host.Time);
        Dictionary<string, long> before = Moments(record);
        DateTime now = game.Host.Time.UtcNow();

        ClockRollback.Adjust(record, saved: now.AddDays(days), now);

        Assert.True(before.Count > 20);
        Dictionary<string, long> after = Moments(record);
        string[] missing = [.. before.Keys.Where(path => before[path] - after[path] != TimeSpan.FromDays(days).Ticks)];
        Assert.True(missing.Length == 0, $"Add these fields to ClockRollback.TimeFields: {string.Join(", ", missing)}");
    }

    [Theory]
    [InlineData(10)]
    [InlineData(7 * 24)]
    [InlineData(20 * 365 * 24)]
    public async Task Correcting_the_clock_does_not_change_the_remaining_time_of_any_timer(int hours)
    {
        Game game = Game.Register();
        game.Host.Time.Advance(TimeSpan.FromHours(hours));
        game.Account.Store(FullRecord.Create(game.Stuff, game.Host.Time), VersionProvider.Newest);
        await game.LoginAsync();
        game.Player.Avanpost.UpdateMissionsCounter();
        game.Player.Avanpost.MissionsCounter = 3;
        await game.LogoutAsync();
        string[] before = Countdowns(game);

        game.Host.Time.AdjustTime(game.Host.Time.GetUtcNow().AddHours(-hours));
        await game.LoginAsync();

        Assert.Equal(before, Countdowns(game));
        Assert.Equal(3, game.Player.Avanpost.MissionsCounter);
        game.Host.Time.Advance(TimeSpan.FromDays(1));
        game.Player.Avanpost.UpdateMissionsCounter();
        Assert.Equal(0, game.Player.Avanpost.MissionsCounter);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(15)] // the clock is set back to the previous day
    public async Task Daily_offers_and_rewards_still_change_at_midnight_after_the_clock_was_set_back(int hours)
    {
        Game game = await Game.StartAsync();
        game.Player.Workshop.Level = 3;
        await game.CallAsync(Calls.UpdateDailyOffers);
        game.Player.Arena.DailyRewardTaken = true;
        await game.LogoutAsync();

        game.Host.Time.AdjustTime(game.Host.Time.GetUtcNow().AddHours(-hours));
        await game.LoginAsync();

        DateTime midnight = game.Host.Time.UtcNow().Date.AddDays(1);
        Assert.Equal(midnight, game.Player.Shop.DailyOfferTimer.ReadyTime);
        Assert.Equal(midnight, game.Player.Shop.SpecialStock.CurrentObjects.Single(offer => offer.DailyOffer).EndTime);
        Assert.Equal(midnight, game.Player.Arena.DailyRewardTimer.ReadyTime);
        Assert.True(game.Player.Arena.DailyRewardTaken);
        TimerInterval arenaShop = game.Player.Arena.Shop.RefreshTimer;
        Assert.Equal(0, arenaShop.LastTime.Ticks % arenaShop.Interval.Ticks);
    }

    [Fact]
    public async Task The_reward_of_a_season_is_given_only_once_even_if_the_clock_is_set_back()
    {
        Game game = await CalibratedAt(CommonLeagues[3].StartElo);
        TimeSpan season = TimeSpan.FromHours(Balance.RatingSeasonLength);
        await game.LoginAgainAsync(season);
        Assert.NotNull(game.Snapshot.Arena.SeasonReward);

        // While the clock is ahead, the player even finishes the calibration of the next season.
        game.Player.Arena.Calibration.Done = true;
        await ArenaProfiles.UpdatePvpPublicProfile(game.Account, game.Player.Arena, []);
        await game.LogoutAsync();
        game.Host.Time.AdjustTime(game.Host.Time.GetUtcNow() - season);
        await game.LoginAsync();
        Assert.Null(game.Snapshot.Arena.SeasonReward);
        await game.LoginAgainAsync(season);
        Assert.Null(game.Snapshot.Arena.SeasonReward);

        await game.LoginAgainAsync(season);
        Assert.NotNull(game.Snapshot.Arena.SeasonReward);
    }

    /// <summary>A computer with an empty battery starts with an old date until it gets the time from the network.</summary>
    [Fact]
    public async Task A_clock_before_the_first_season_does_not_change_the_players_rating_league_and_season_reward()
    {
        Game game = await CalibratedAt(CommonLeagues[^1].StartElo);
        for (int rival = 0; rival < 15; rival++) await game.AddRival(Balance.SuperLeagueEloStart + 1);
        game.Player.Arena.Elo = Balance.SuperLeagueEloStart;
        game.Player.Arena.Dirty = true;
        await game.LoginAgainAsync();
        (int, int, string, string) before = Standing();

        foreach (DateTimeOffset time in new[] { DateTimeOffset.UnixEpoch, game.Host.Time.GetUtcNow() })
        {
            game.Player.Arena.Dirty = true; // as after the player has changed his name
            await game.LogoutAsync();
            game.Host.Time.AdjustTime(time);
            await game.LoginAsync();
            Assert.Equal((null, before), (game.Snapshot.Arena.SeasonReward, Standing()));
        }

        (int Type, int Elo, string League, string HighestLeague) Standing()
        {
            Msg.RatingResponse rating = game.Snapshot.Arena.Rating;
            return (rating.RatingType, rating.Elo, rating.CurrentLeague, rating.HighestSeasonLeague);
        }
    }

    private static Dictionary<string, long> Moments(SavedPlayer record) =>
        (from value in RecordAssert.Values(record)
         where value.Value is long or ulong
         let ticks = System.Convert.ToInt64(value.Value)
         where ticks > FirstMoment
         select (value.Path, ticks)).ToDictionary();

    private static string[] Countdowns(Game game)
    {
        Player player = game.Player;
        DateTime now = game.Host.Time.UtcNow();
        return
        [
            .. player.Garage.Cars.Select(car => $"{car.Name} {(car.ReturningTime == 0 ? 0 : car.ReturningTime - now.Ticks)}"),
            .. player.Avanpost.ActiveMissions.Select(mission => $"{mission.Key} {mission.TimeLeft(now)}"),
            .. player.Hospital.HeroesHealing.Select(patient => $"{patient.Hero.Id} {patient.Interval.TimeLeft}"),
            $"jobs {player.Avanpost.DeliveryTimer.TimeLeft}", $"tavern {player.Tavern.DeliveryTimer.TimeLeft}",
            $"shop {player.Shop.DeliveryTimer.TimeLeft}", $"arena {player.PvpEnergy.TimeLeft}",
            $"day {player.DailyQuests.Day?.Interval.TimeLeft}", $"week {player.DailyQuests.Week?.Interval.TimeLeft}",
        ];
    }
}
