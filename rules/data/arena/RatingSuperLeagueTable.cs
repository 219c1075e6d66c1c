namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tier of the super league, which goes by the place on the leaderboard.</summary>
[NeedsRows]
public sealed class RatingSuperLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    [RefersTo<RatingLeaguesChests>]
    public string Key { get; init; } = "";

    /// <summary>The last place, or the share of all players, that still belongs to the tier.</summary>
    public float StartValue { get; init; }

    /// <summary>How far one battle can move a rating.</summary>
    public int KFactor { get; init; }

    /// <summary>Victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    /// <summary>Whether the tier begins at a place or at a share of all players.</summary>
    public ShowType ShowType { get; init; }

    public string IconKey { get; init; } = "";

    /// <summary>The smaller, the higher the tier.</summary>
    public int Priority { get; init; }

    /// <summary>The most power that a real opponent may have, as a factor on the player's own; 0 for no limit.</summary>
    public float MaxPower { get; init; }
}
