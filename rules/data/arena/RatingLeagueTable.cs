namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common league of the arena, with the strength of its invented opponents.</summary>
public sealed class RatingLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The rating from which a player belongs to the league.</summary>
    public int StartElo { get; init; }

    /// <summary>How far one battle can move a rating. Opponents are also looked for within a multiple of it.</summary>
    public int KFactor { get; init; }

    /// <summary>Victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    public string IconKey { get; init; } = "";

    /// <summary>The smaller, the higher the league.</summary>
    public int Priority { get; init; }

    /// <summary>The most power that a real opponent may have, as a factor on the player's own; 0 for no limit.</summary>
    public float MaxPower { get; init; }

    /// <summary>The power of a whole invented squad lies between this and the next.</summary>
    public int BotsMinPower { get; init; }

    public int BotsMaxPower { get; init; }

    /// <summary>The resistances of invented opponents lie within a quarter of this.</summary>
    public float AverageResist { get; init; }

    /// <summary>How many members of an invented squad have the highest rarity.</summary>
    public int MaxRarityAmount { get; init; }

    /// <summary>The others have any rarity from this to below the highest.</summary>
    public RarityEnum MinRarity { get; init; }

    public RarityEnum MaxRarity { get; init; }
}
