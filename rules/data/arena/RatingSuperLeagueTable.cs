namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A tier of the super league, which goes by the place on the leaderboard.</summary>
public sealed class RatingSuperLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    [RefersTo<RatingLeaguesChests>]
    public string Key { get; init; } = "";

    /// <summary>The last place, or the share of all players, that still belongs to the tier.</summary>
    public float StartValue { get; init; }

    public int KFactor { get; init; }

    /// <summary>Victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    public ShowType ShowType { get; init; }
    public string IconKey { get; init; } = "";
    public int Priority { get; init; }
    public float MaxPower { get; init; }
}
