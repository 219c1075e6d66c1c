namespace Brassfold.Cinderlot.Model;

/// <summary>
/// A leaderboard of the arena: the one for all ranked players (Global) or the one for the player's league (Current). For a player in a
/// super league, both contain the same players.
/// </summary>
public enum LeaderboardType
{
    Global = 0,
    Current = 1,
}
