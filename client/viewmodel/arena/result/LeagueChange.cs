using Brassfold.Cinderlot.Model.Arena;

namespace Brassfold.Cinderlot.ViewModel.Arena;

/// <summary>Calculates the leagues that the player passes through because of a battle.</summary>
internal sealed class LeagueChange
{
    /// <param name="result">The result of the battle.</param>
    /// <param name="leagues">The normal leagues, lowest first.</param>
    /// <param name="superLeagues">The super leagues, lowest first.</param>
    public LeagueChange(ArenaBattleResult result, IReadOnlyList<League> leagues, IReadOnlyList<SuperLeague> superLeagues)
    {
        List<ILeague> allLeagues = [.. leagues, .. superLeagues];
        ILeague[] crossed = result.StayInSuperLeague
            ? [superLeagues.First(league => league.Priority == result.TakenLeaguePriority)]
            : [.. CommonLeaguesCrossed(result, leagues), .. SuperLeaguesCrossed(result, superLeagues)];

        IEnumerable<ILeague> inOrderOfTravel = result.EloDelta > 0 ? crossed : Enumerable.Reverse(crossed);
        Progress = [.. inOrderOfTravel.Select(league => GetProgress(league, result))];

        ILeague? below = allLeagues.ElementAtOrDefault(allLeagues.IndexOf(crossed[0]) - 1);
        ILeague? above = allLeagues.ElementAtOrDefault(allLeagues.IndexOf(crossed[^1]) + 1);
        ILeague?[] shown = result.StayInSuperLeague ? [.. crossed] : [below, .. crossed, above];
        VisibleLeagues = [.. shown.OfType<ILeague>().Select(league => league.Key)];
    }

    /// <summary>The progress in each of these leagues, in the order in which the result window shows them.</summary>
    public IReadOnlyList<ILeagueProgress> Progress { get; }

    /// <summary>
    /// The keys of the leagues in <see cref="Progress"/>, lowest first. Unless the player stays in the super leagues, this includes the
    /// leagues directly below and above them.
    /// </summary>
    public IReadOnlyList<string> VisibleLeagues { get; }

    private static IEnumerable<League> CommonLeaguesCrossed(ArenaBattleResult result, IReadOnlyList<League> leagues)
    {
        int before = result.Elo - result.EloDelta;
        int first = IndexOf(Math.Min(before, result.Elo));
        int last = IndexOf(Math.Max(before, result.Elo));
        return leagues.Take(first..(last + 1));

        // Returns the index of the league for a rating. A rating below the lowest league counts as the lowest league.
        int IndexOf(int elo) => Math.Max(0, leagues.Count(league => league.EloMin <= elo) - 1);
    }

    private static IEnumerable<SuperLeague> SuperLeaguesCrossed(ArenaBattleResult result, IReadOnlyList<SuperLeague> superLeagues) =>
        superLeagues.Where(league => league.Priority >= Math.Min(result.TakenLeaguePriority, result.PreviousLeaguePriority));

    private static LeagueProgress GetProgress(ILeague league, ArenaBattleResult result)
    {
        if (league is not League common) return new LeagueProgress(league.Key);

        float after = ShareOf(result.Elo);
        return new LeagueProgress(common.Key, common.EloMin, common.EloMax, after, after - ShareOf(result.Elo - result.EloDelta));

        float ShareOf(int elo) => Math.Clamp((elo - common.EloMin) / (float)(common.EloMax - common.EloMin), 0, 1);
    }
}
