namespace Brassfold.Cinderlot.Model.Arena;

public interface ILeague
{
    string Key { get; }
    string IconKey { get; }

    /// <summary>The rank of the league. A smaller number means a higher league. All super leagues are above all common leagues.</summary>
    int Priority { get; }
}

/// <summary>A league that a player reaches with enough Elo points.</summary>
public sealed record League(string Key, string IconKey, int EloMin, int EloMax, int Priority) : ILeague;

/// <summary>
/// A league for the best players in the leaderboard. Depending on <paramref name="ShowType"/>, <paramref name="StartValue"/> is the last
/// position that belongs to the league, or the largest proportion of players who may be ahead.
/// </summary>
public sealed record SuperLeague(string Key, string IconKey, ShowType ShowType, float StartValue, int Priority) : ILeague
{
    public bool Includes(int position, int allPlayersCount) => ShowType switch
    {
        ShowType.Number => StartValue >= position,
        ShowType.Percent => StartValue >= (position - 1) / (float)allPlayersCount,
        _ => false,
    };
}
