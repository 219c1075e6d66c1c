namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tier of the super league. A player's tier depends on his position on the leaderboard.</summary>
[NeedsRows]
public sealed class RatingSuperLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    [RefersTo<RatingLeaguesChests>]
    public string Key { get; init; } = "";

    /// <summary>The last position, or the last share of all players, that belongs to the tier.</summary>
    public float StartValue { get; init; }

    /// <summary>The maximum rating change after one battle.</summary>
    public int KFactor { get; init; }

    /// <summary>The victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    /// <summary>Whether <see cref="StartValue"/> is a position or a share of all players.</summary>
    public ShowType ShowType { get; init; }

    public string IconKey { get; init; } = "";

    /// <summary>A higher tier has a smaller number.</summary>
    public int Priority { get; init; }

    /// <summary>The maximum power of a real opponent, as a factor of the player's own power. 0 means no limit.</summary>
    public float MaxPower { get; init; }
}
