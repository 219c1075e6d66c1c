namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common league of the arena, with the strength of its invented opponents.</summary>
public sealed class RatingLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    public string Key { get; init; } = "";

    public int StartElo { get; init; }
    public int KFactor { get; init; }

    /// <summary>Victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    public string IconKey { get; init; } = "";
    public int Priority { get; init; }
    public float MaxPower { get; init; }
    public int BotsMinPower { get; init; }
    public int BotsMaxPower { get; init; }
    public float AverageResist { get; init; }
    public int MaxRarityAmount { get; init; }
    public RarityEnum MinRarity { get; init; }
    public RarityEnum MaxRarity { get; init; }
}
