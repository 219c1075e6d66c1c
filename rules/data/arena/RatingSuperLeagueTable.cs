namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tier of the super league. A player's tier depends on his position on the leaderboard.</summary>
[NeedsRows]
public sealed class RatingSuperLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    [RefersTo<RatingLeaguesChests>]
    public string Key { get; init; } = "";

    /// <summary>
    /// The last position on the leaderboard that belongs to the tier. <see cref="ShowType"/> defines whether this is a number or a share of
    /// the players on the leaderboard.
    /// </summary>
    public float StartValue { get; init; }

    /// <summary>The maximum rating change after one battle.</summary>
    public int KFactor { get; init; }

    /// <summary>The victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    /// <summary>Whether <see cref="StartValue"/> is a position or a share of the players on the leaderboard.</summary>
    public ShowType ShowType { get; init; }

    public string IconKey { get; init; } = "";

    /// <summary>The position of the tier in the order of all leagues. A higher league has a smaller number.</summary>
    public int Priority { get; init; }

    /// <summary>The maximum power of a real opponent, as a factor of the player's own power. 0 means no limit.</summary>
    public float MaxPower { get; init; }
}
