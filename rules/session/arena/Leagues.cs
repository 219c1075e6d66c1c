namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>The ladder of leagues: common ones reached by elo, super ones by place. A smaller priority is a better league.</summary>
public sealed class Leagues(IStuff stuff)
{
    private const int LeaguesLostInSeasonReset = 2;

    /// <summary>Where new and calibrating players stand.</summary>
    public RatingLeagueTable Entry => Common.MinBy(row => row.StartElo);

    /// <summary>The elo down to which a player of the super leagues meets opponents.</summary>
    public int SuperLeagueOpponentsFrom => WithPriority(Common.Min(row => row.Priority) + 1).StartElo;

    private Table<RatingLeagueTable> Common => stuff.Get<RatingLeagueTable>();

    private Table<RatingSuperLeagueTable> Super => stuff.Get<RatingSuperLeagueTable>();

    public bool Has(string key) => Find(key) is not null;

    public int PriorityOf(string key) => Find(key)?.Priority ?? throw new InvalidOperationException($"There is no league {key}");

    /// <summary>The best common league that the elo reaches, else the lowest.</summary>
    public RatingLeagueTable CommonFor(int elo)
    {
        RatingLeagueTable[] reached = [.. Common.Where(row => row.StartElo <= elo)];
        return reached.Length > 0 ? reached.MinBy(row => row.Priority) : Common.MaxBy(row => row.Priority);
    }

    /// <summary>The best super league that takes a player with so many above him, else the lowest.</summary>
    public CurrentLeague SuperFor(int playersAbove, int playersCount)
    {
        float myPercent = (float)playersAbove / playersCount;
        int myNumber = playersAbove + 1;

        RatingSuperLeagueTable[] reached = [.. Super.Where(row => Standing(row) <= row.StartValue)];
        RatingSuperLeagueTable league = reached.Length > 0 ? reached.MinBy(row => row.Priority) : Super.MaxBy(row => row.Priority);
        return new CurrentLeague(league, Standing(league) ?? 0);

        float? Standing(RatingSuperLeagueTable row) => row.ShowType switch
        {
            ShowType.Percent => myPercent,
            ShowType.Number => myNumber,
            _ => null,
        };
    }

    /// <summary>Where a calibrated player of that elo starts the next season.</summary>
    public RatingLeagueTable AfterSeason(int elo) =>
        WithPriority(Math.Min(Common.Max(row => row.Priority), CommonFor(elo).Priority + LeaguesLostInSeasonReset));

    /// <summary>The lowest elo with which somebody plays in a common league. Whoever falls out of the last one stays there.</summary>
    public int FirstEloOf(RatingLeagueTable league) => league.Priority == Common.Max(row => row.Priority) ? int.MinValue : league.StartElo;

    /// <summary>The first elo that is too high for a common league.</summary>
    public int EndEloOf(RatingLeagueTable league) =>
        Common.FirstOrDefault(row => row.Priority == league.Priority - 1)?.StartElo ?? stuff.GlobalVariables.Arena.SuperLeagueEloStart;

    private ILeagueMap? Find(string key) => Common.Find(key) ?? (ILeagueMap?)Super.Find(key);

    private RatingLeagueTable WithPriority(int priority) => Common.First(row => row.Priority == priority);
}
