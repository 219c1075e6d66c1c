namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Finds a player's league: a common league by rating, a super league by rank. Better leagues have a smaller priority.</summary>
public sealed class Leagues(IStuff stuff)
{
    private const int LeaguesLostInSeasonReset = 2;

    /// <summary>The league of new players, and of all players during their calibration.</summary>
    public RatingLeagueTable Entry => Common.MinBy(row => row.StartElo);

    /// <summary>The minimum rating of the opponents that players of the super leagues meet.</summary>
    public int SuperLeagueOpponentsFrom => WithPriority(Common.Min(row => row.Priority) + 1).StartElo;

    private Table<RatingLeagueTable> Common => stuff.Get<RatingLeagueTable>();

    private Table<RatingSuperLeagueTable> Super => stuff.Get<RatingSuperLeagueTable>();

    public bool Has(string key) => Find(key) is not null;

    public int PriorityOf(string key) => Find(key)?.Priority ?? throw new InvalidOperationException($"There is no league {key}");

    /// <summary>The best common league for a rating, or the lowest one if the rating is too low for all.</summary>
    public RatingLeagueTable CommonFor(int elo)
    {
        RatingLeagueTable[] reached = [.. Common.Where(row => row.StartElo <= elo)];
        return reached.Length > 0 ? reached.MinBy(row => row.Priority) : Common.MaxBy(row => row.Priority);
    }

    /// <summary>The best super league for a player's rank, or the lowest one if the rank is too low for all.</summary>
    public CurrentLeague SuperFor(int playersAbove, int playersCount)
    {
        float myPercent = (float)playersAbove / playersCount;
        int myNumber = playersAbove + 1;

        RatingSuperLeagueTable[] reached = [.. Super.Where(row => GetValue(row) <= row.StartValue)];
        RatingSuperLeagueTable league = reached.Length > 0 ? reached.MinBy(row => row.Priority) : Super.MaxBy(row => row.Priority);
        return new CurrentLeague(league, GetValue(league) ?? 0);

        float? GetValue(RatingSuperLeagueTable row) => row.ShowType switch
        {
            ShowType.Percent => myPercent,
            ShowType.Number => myNumber,
            _ => null,
        };
    }

    /// <summary>
    /// The league whose <see cref="RatingLeagueTable.StartElo"/> becomes the rating of a player with this rating in the next season.
    /// </summary>
    public RatingLeagueTable AfterSeason(int elo) =>
        WithPriority(Math.Min(Common.Max(row => row.Priority), CommonFor(elo).Priority + LeaguesLostInSeasonReset));

    /// <summary>The minimum rating in a common league. The lowest league has no minimum.</summary>
    public int FirstEloOf(RatingLeagueTable league) => league.Priority == Common.Max(row => row.Priority) ? int.MinValue : league.StartElo;

    /// <summary>The rating at which a player leaves a common league for the next better one.</summary>
    public int EndEloOf(RatingLeagueTable league) =>
        Common.FirstOrDefault(row => row.Priority == league.Priority - 1)?.StartElo ?? stuff.GlobalVariables.Arena.SuperLeagueEloStart;

    private ILeagueMap? Find(string key) => Common.Find(key) ?? (ILeagueMap?)Super.Find(key);

    private RatingLeagueTable WithPriority(int priority) => Common.First(row => row.Priority == priority);
}
