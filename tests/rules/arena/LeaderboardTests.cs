using static Brassfold.Cinderlot.Tests.Rules.ArenaSetup;

namespace Brassfold.Cinderlot.Tests.Rules;

public class LeaderboardTests
{
    private static readonly int Top = Balance.SuperLeagueEloStart + 100;

    [Theory]
    [InlineData(LeaderboardType.Global, 40, 1, true)]
    [InlineData(LeaderboardType.Current, 10, 1, true)]
    [InlineData(LeaderboardType.Current, 40, 25, false)]
    public async Task A_super_league_player_sees_the_top_of_the_leaderboard_or_the_ranks_around_his_own(
        LeaderboardType type, int myPlace, int firstShown, bool moreBelow)
    {
        Game game = await AmongFifty(myPlace);

        Msg.LeaderboardUpdateResponse board = await Open(game, type);

        Assert.Equal((myPlace, 50), (board.MyPosition.Position, board.AllPlayerCount));
        Assert.Equal(firstShown, board.LeaderboardPlayers[0].Position);
        Assert.Equal((firstShown > 1, moreBelow), (board.PlayersAbove, board.PlayersBelow));
        Assert.All(board.LeaderboardPlayers, row => Assert.Equal((Top - row.Position, row.Position == myPlace), (row.Elo, row.MyPlayer)));
    }

    [Theory]
    [InlineData(false, 10, 11, true)]
    [InlineData(false, 25, 21, false)]
    [InlineData(true, 40, 10, true)]
    [InlineData(true, 5, 1, true)]
    [InlineData(true, int.MinValue, 1, true)]
    public async Task A_page_of_the_leaderboard_contains_thirty_ranks(bool up, int from, int firstShown, bool moreBelow)
    {
        Game game = await AmongFifty(myPlace: 1);

        await game.CallAsync(Calls.ShowNext, new Msg.LeaderboardShowNextRequest((int)LeaderboardType.Global, up, from));

        var page = game.Pushed(Pushes.ShowNextResult);
        Assert.Equal(Enumerable.Range(firstShown, 30), page.LeaderboardPlayers.Select(row => row.Position));
        Assert.Equal((moreBelow, 50), (page.PlayersBelow, page.AllPlayerCount));
    }

    [Fact]
    public async Task A_page_of_the_leaderboard_is_empty_if_a_new_season_has_started()
    {
        Game game = await AmongFifty(myPlace: 1);
        game.Host.Time.Advance(TimeSpan.FromHours(Balance.RatingSeasonLength));

        await game.CallAsync(Calls.ShowNext, new Msg.LeaderboardShowNextRequest((int)LeaderboardType.Global, false, 30));

        var page = game.Pushed(Pushes.ShowNextResult);
        Assert.Equal((0, false), (page.LeaderboardPlayers.Count, page.PlayersBelow));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public async Task The_leaderboard_of_a_common_league_contains_only_its_members(int league)
    {
        int from = CommonLeagues[league].StartElo;
        int to = CommonLeagues[league + 1].StartElo;
        Game game = await CalibratedAt(from + 1);
        foreach (int elo in (int[])[from - 1, from, to - 1, to])
            await game.AddRival(elo);

        Msg.LeaderboardUpdateResponse board = await Open(game, LeaderboardType.Current);

        // The lowest league has no minimum rating, so its list also contains players with a rating below its start.
        string[] below = league == 0 ? [$"elo_{from - 1}"] : [];
        Assert.Equal([$"elo_{to - 1}", "Tester", $"elo_{from}", .. below], board.LeaderboardPlayers.Select(row => row.Name));
        await game.RejectedAsync(
            "Can't show next in Leaderboard type Current", Calls.ShowNext, new Msg.LeaderboardShowNextRequest(1, true, 1));
    }

    [Fact]
    public async Task A_renamed_player_immediately_sees_his_new_name_on_the_leaderboard()
    {
        Game game = await CalibratedAt(Balance.StartElo);

        await game.CallAsync(Calls.RenamePlayer, "Road_Dog_012");

        Assert.Equal("Road_Dog_012", Assert.Single((await Open(game, LeaderboardType.Current)).LeaderboardPlayers).Name);
    }

    [Fact]
    public async Task A_crash_does_not_undo_a_second_change_of_the_name()
    {
        Game game = await CalibratedAt(Balance.StartElo);
        await game.CallAsync(Calls.RenamePlayer, "First");
        await game.CallAsync(Calls.RenamePlayer, "Second");

        await game.LoginAsync();

        Assert.Equal("Second", game.Snapshot.PlayerInfo.Name);
    }

    [Fact]
    public async Task A_player_can_update_a_leaderboard_only_every_three_seconds()
    {
        Game game = await Game.StartAsync(World.Town);
        await game.RejectedAsync("Can't update Leaderboard on calibration", Calls.UpdateLeadearboard, (int)LeaderboardType.Current);

        await Open(game, LeaderboardType.Global);
        game.Host.Time.Advance(TimeSpan.FromSeconds(3));
        await game.RejectedAsync("Leaderboard timer is not ready", Calls.UpdateLeadearboard, (int)LeaderboardType.Global);
        game.Host.Time.Advance(TimeSpan.FromMilliseconds(1));
        await Open(game, LeaderboardType.Global);

        var nextPage = new Msg.LeaderboardShowNextRequest((int)LeaderboardType.Global, false, 0);
        await game.CallAsync(Calls.ShowNext, nextPage);
        await game.RejectedAsync("Leaderboard timer is not ready", Calls.ShowNext, nextPage);

        Game ranked = await CalibratedAt(Balance.StartElo);
        await Open(ranked, LeaderboardType.Current);
        await ranked.RejectedAsync("Leaderboard timer is not ready", Calls.UpdateLeadearboard, (int)LeaderboardType.Current);
    }

    [Theory]
    [InlineData("", "mismatch")]
    [InlineData("Thirteen_long", "mismatch")]
    [InlineData("two words", "mismatch")]
    [InlineData("Kestrel\n", "mismatch")]
    [InlineData("the very best Admin", "forbidden")]
    public async Task An_invalid_player_name_is_rejected_and_the_old_name_stays(string name, string reason)
    {
        Game game = await Game.StartAsync(World.Town);
        await game.CallAsync(Calls.RenamePlayer, "Road_Dog_012");

        await game.RejectedAsync($"RenamePlayer {reason} `{name}`", Calls.RenamePlayer, name);

        await game.LoginAgainAsync();
        Assert.Equal(("Road_Dog_012", true), (game.Snapshot.PlayerInfo.Name, game.Snapshot.PlayerInfo.IsNameSelected));
    }

    private static async Task<Game> AmongFifty(int myPlace)
    {
        Game game = await CalibratedAt(Top - myPlace);
        foreach (int place in Enumerable.Range(1, 50).Where(place => place != myPlace))
            await game.AddRival(Top - place);
        return game;
    }

    private static async Task<Msg.LeaderboardUpdateResponse> Open(Game game, LeaderboardType type)
    {
        await game.CallAsync(Calls.UpdateLeadearboard, (int)type);
        return game.Pushed(Pushes.UpdateLeadearboardResult);
    }
}
