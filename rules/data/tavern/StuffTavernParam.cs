namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What one level of the tavern allows.</summary>
public sealed class StuffTavernParam : BaseItem
{
    [Unique, Climbed]
    public int Level { get; init; }

    /// <summary>How many heroes the player may have.</summary>
    public int AmountMerc { get; init; }

    /// <summary>The level up to which heroes can be trained.</summary>
    public int MaxMercLevel { get; init; }

    /// <summary>The weight of each rarity among fresh recruits.</summary>
    [DataDictValues("Weight")]
    public IReadOnlyDictionary<RarityEnum, int> Weight { get; init; } = new Dictionary<RarityEnum, int>();
}
