namespace Brassfold.Cinderlot.Model;

/// <summary>A leaderboard of the arena.</summary>
public enum LeaderboardType
{
    Global = 0,
    Current = 1,
}
