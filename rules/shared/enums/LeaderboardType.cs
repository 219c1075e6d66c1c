namespace Brassfold.Cinderlot.Model;

/// <summary>
/// A leaderboard of the arena: the one for all players (Global) or the one for the player's league (Current). For a player in a super
/// league, both contain all ranked players.
/// </summary>
public enum LeaderboardType
{
    Global = 0,
    Current = 1,
}
