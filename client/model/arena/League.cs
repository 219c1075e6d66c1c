namespace Brassfold.Cinderlot.Model.Arena;

public interface ILeague
{
    string Key { get; }
    string IconKey { get; }

    /// <summary>The smaller, the higher the league; every super league stands above every common one.</summary>
    int Priority { get; }
}

/// <summary>A league that is reached by elo.</summary>
public sealed record League(string Key, string IconKey, int EloMin, int EloMax, int Priority) : ILeague;

/// <summary>A league for the top of the leaderboard, down to a position or to a share of all players.</summary>
public sealed record SuperLeague(string Key, string IconKey, ShowType ShowType, float StartValue, int Priority) : ILeague
{
    public bool Holds(int position, int allPlayersCount) => ShowType switch
    {
        ShowType.Number => StartValue >= position,
        ShowType.Percent => StartValue >= (position - 1) / (float)allPlayersCount,
        _ => false,
    };
}
