/*
 * Checks which league bars and which strip of leagues are shown after an arena battle, and how
 * many players fit into a super league.
 */
using Brassfold.Cinderlot.Model.Arena;
using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.Tests.ViewModel;

public sealed class LeagueChangeTests
{
    /// <summary>
    /// The ranges adjoin at 100 and 200, and the last number is the one that from and to refer to:
    /// 5 is the lowest league, and the super leagues continue with 2 and 1.
    /// </summary>
    private static readonly League[] Leagues = [new("rust", "", 0, 100, 5), new("tin", "", 100, 200, 4), new("iron", "", 200, 300, 3)];

    private static readonly SuperLeague[] SuperLeagues = [new("top", "", ShowType.Percent, 1, 2), new("best", "", ShowType.Number, 1, 1)];

    /// <summary>
    /// From 80 to 110, rust fills up and gains 20 of its 100 points, "rust 1 0.2", and tin starts
    /// with "tin 0.1 0.1". Ratings below 0 leave the bar at 0.
    /// </summary>
    [Theory]
    [InlineData(120, 150, 4, 4, "tin 0.5 0.3", "rust tin iron")]
    [InlineData(150, 150, 4, 4, "tin 0.5 0", "rust tin iron")]
    [InlineData(80, 110, 5, 4, "rust 1 0.2, tin 0.1 0.1", "rust tin iron")]
    [InlineData(210, 180, 3, 4, "iron 0 -0.1, tin 0.8 -0.2", "rust tin iron top")]
    [InlineData(290, 310, 3, 2, "iron 1 0.1, top", "tin iron top best")]
    [InlineData(310, 290, 2, 3, "top, iron 0.9 -0.1", "tin iron top best")]
    [InlineData(310, 340, 2, 1, "best", "best")]
    [InlineData(-5, -20, 5, 5, "rust 0 0", "rust tin")]
    public void After_an_arena_battle_the_progress_bars_of_the_leagues_show_the_change_of_the_rating(
        int before, int after, int from, int to, string bars, string strip)
    {
        var result = new ArenaBattleResult(after > before, after, after - before, 0, "", from, to, StayInSuperLeague: from < 3 && to < 3);

        var journey = new LeagueChange(result, Leagues, SuperLeagues);

        Assert.Equal(bars, string.Join(", ", journey.Progress.Select(Describe)));
        Assert.Equal(strip, string.Join(' ', journey.VisibleLeagues));
    }

    /// <summary>
    /// With 1000 players, Percent 0.1 still includes position 101, whereas Number 100 ends at 100.
    /// </summary>
    [Theory]
    [InlineData(ShowType.Number, 100, 100, true)]
    [InlineData(ShowType.Number, 100, 101, false)]
    [InlineData(ShowType.Percent, 0.1, 101, true)]
    [InlineData(ShowType.Percent, 0.1, 102, false)]
    public void The_size_of_a_super_league_is_either_a_fixed_number_or_a_percentage_of_the_best_players(
        ShowType type, float limit, int position, bool holds) =>
        Assert.Equal(holds, new SuperLeague("top", "", type, limit, 1).Includes(position, allPlayersCount: 1000));

    /// <summary>
    /// Super leagues have no progress, so only their key is printed.
    /// </summary>
    private static string Describe(ILeagueProgress bar) =>
        bar.HasProgress ? FormattableString.Invariant($"{bar.LeagueKey} {bar.Value:0.##} {bar.Delta:0.##}") : bar.LeagueKey;
}
