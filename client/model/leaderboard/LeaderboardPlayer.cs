namespace Brassfold.Cinderlot.Model.Leaderboard;

/// <summary>A row of a leaderboard. Positions start at 1.</summary>
public readonly record struct LeaderboardPlayer(int Position, string? Name, int Elo, bool MyPlayer)
{
    public static implicit operator LeaderboardPlayer(Msg.LeaderboardPlayer? row) =>
        row is null ? default : new(row.Position, row.Name, row.Elo, row.MyPlayer);
}
