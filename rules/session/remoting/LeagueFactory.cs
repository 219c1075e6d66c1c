namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Describes the leagues of the arena to the client.</summary>
public static class LeagueFactory
{
    public static Msg.League Create(RatingLeagueTable row) => new(row.Key, row.IconKey, row.StartElo, row.Priority);

    public static Msg.SuperLeague Create(RatingSuperLeagueTable row) =>
        new(row.Key, row.IconKey, (int)row.ShowType, row.StartValue, row.Priority);
}
