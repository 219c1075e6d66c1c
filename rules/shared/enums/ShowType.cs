namespace Brassfold.Cinderlot.Model;

/// <summary>Whether the client displays an arena rank as a number or as a percentage of the players on the leaderboard.</summary>
public enum ShowType
{
    None = 0,
    Percent = 1,
    Number = 2,
}
