namespace Brassfold.Cinderlot.Lib.Model.Arena;

/// <summary>Another player as an arena opponent, read from his public profile.</summary>
public sealed record PvpProfile(IReadOnlyList<Enemy> Heroes, long PlayerId, int Elo, string Nickname);
