namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>A common league of the arena, with the strength of its generated opponents.</summary>
public sealed class RatingLeagueTable : BaseItem, ILeagueMap
{
    [Unique]
    public string Key { get; init; } = "";

    /// <summary>The rating from which a player belongs to the league. The lowest league also includes all lower ratings.</summary>
    public int StartElo { get; init; }

    /// <summary>
    /// The maximum rating change after one battle. During the calibration, it is multiplied by <see cref="RatingCalibration.KMulti"/>.
    /// </summary>
    public int KFactor { get; init; }

    /// <summary>The victory tokens for a won battle.</summary>
    public int BaseReward { get; init; }

    public string IconKey { get; init; } = "";

    /// <summary>The position of the league in the order of all leagues. A higher league has a smaller number.</summary>
    public int Priority { get; init; }

    /// <summary>The maximum power of a real opponent, as a factor of the player's own power. 0 means no limit.</summary>
    public float MaxPower { get; init; }

    /// <summary>The minimum power of a whole generated squad.</summary>
    public int BotsMinPower { get; init; }

    public int BotsMaxPower { get; init; }

    /// <summary>The average resistance of generated opponents. Each resistance differs from it by up to a quarter.</summary>
    public float AverageResist { get; init; }

    /// <summary>The number of heroes in a generated squad that have the highest rarity.</summary>
    public int MaxRarityAmount { get; init; }

    /// <summary>The minimum rarity of the heroes in a generated squad who do not have the highest rarity.</summary>
    public RarityEnum MinRarity { get; init; }

    public RarityEnum MaxRarity { get; init; }
}
