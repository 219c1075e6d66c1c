using Brassfold.Cinderlot.View.Leaderboard;
using Cinderlot.Client.View.Tests.Town;

namespace Cinderlot.Client.View.Tests.Arena;

public sealed class RankingTests
{
    private const string Up = "arena_ranking_button_showmore_top";
    private const string Down = "arena_ranking_button_showmore_bottom";

    [Theory]
    [InlineData("English")]
    [InlineData("Russian")]
    public void The_global_ranking_of_the_arena_is_divided_into_pages(string language)
    {
        using TestClient game = Join(language, elo: 1512);
        game.Stage.Tap("back");
        game.Settle();
        game.TapImage("trophy");
        game.Settle();

        game.Stage.Picture($"ranking-{language}");
        Assert.Equal((1, 30), Places(game));
        NextPage(game, Down);
        Assert.Equal((31, 60), Places(game));
        game.Stage.Picture($"ranking-below-{language}");
        NextPage(game, Down);
        Assert.Equal((61, 90), Places(game));
        NextPage(game, Up);
        Assert.Equal((31, 60), Places(game));
    }

    [Theory]
    [InlineData("English", 1512, 4, false)]
    [InlineData("Russian", 2190, 12, true)] // a super league has pages, like the global ranking
    public void The_ranking_of_a_league_contains_the_position_of_the_player(string language, int elo, int place, bool hasPages)
    {
        using TestClient game = Join(language, elo);
        game.Stage.Tap("arena_leaderboard");
        game.Settle();

        game.Stage.Picture($"own-league-{language}");
        string[] own = Rows(game).Single(row => row.Elo == elo).Words();
        Assert.Equal($"{place}.", own[0]);
        Assert.StartsWith(game.Get<ILocalization>().GetText("name_gg"), own[1]);
        if (!hasPages) return;

        NextPage(game, Down);
        Assert.Equal((31, 60), Places(game));
    }

    [Theory]
    [InlineData("English", 0, true)]
    [InlineData("Russian", 0, true)]
    [InlineData("English", 1, false)]
    public void A_player_who_is_alone_in_the_ranking_sees_an_explanation(string language, int others, bool isExplained)
    {
        using TestClient game = ArenaVisit.Enter(language, elo: 1512);
        if (others > 0) game.AddPlayers(others, bestElo: 1530);
        game.Advance(TimeSpan.FromSeconds(5));
        game.Stage.Tap("arena_leaderboard");
        game.Settle();

        game.Stage.Picture($"ranking-alone-{language}-{others}");
        Assert.Equal(1 + others, Rows(game).Length);
        Assert.Equal(isExplained, game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("arena_ranking_alone")));
    }

    [Fact]
    public void The_global_ranking_shows_the_position_of_the_player_only_after_it_has_arrived()
    {
        using TestClient game = ArenaVisit.Enter(elo: 1512);
        game.Stage.Tap("back");
        game.Settle();
        game.Connection.Requests.Hold();

        game.TapImage("trophy");
        Assert.DoesNotContain(game.Stage.Views<LeaderboardPlayerView>(), row => row.IsShown());

        game.Connection.Requests.Release();
        game.RunUntil(() => game.Stage.Views<LeaderboardPlayerView>().Count(row => row.IsShown() && row.Elo == 1512) == 2);
    }

    [Fact]
    public void In_the_ranking_a_player_without_a_name_is_listed_as_You()
    {
        using TestClient game = TestClient.Watch(seed => seed.Veteran());
        game.TapImage("trophy");
        game.RunUntil(() => game.Stage.Texts().Contains(game.Get<ILocalization>().GetText("name_gg")));
    }

    private static TestClient Join(string language, int elo)
    {
        TestClient game = ArenaVisit.Enter(language, elo);
        game.AddPlayers(100, bestElo: 2301);
        game.Advance(TimeSpan.FromSeconds(5));
        return game;
    }

    private static LeaderboardPlayerView[] Rows(TestClient game) =>
    [
        .. game.Stage.Views<LeaderboardPlayerView>().Where(row => row.IsShown() && row.GetInParents<ScrollView>() is not null)
    ];

    private static (int First, int Last) Places(TestClient game) => (Rows(game)[0].Position, Rows(game)[^1].Position);

    /// <summary>
    /// Loads the next or previous page of the ranking. Waits first, because the buttons are disabled for four seconds after each loaded
    /// page.
    /// </summary>
    private static void NextPage(TestClient game, string button)
    {
        game.Advance(TimeSpan.FromSeconds(5));
        Rows(game)[0].GetInParents<ScrollView>()!.VerticalNormalizedPosition = button == Up ? 1 : 0;
        game.Stage.RunFor(0.1);
        game.Stage.Tap(button);
        game.Settle();
        game.Stage.RunFor(0.2);
    }
}
