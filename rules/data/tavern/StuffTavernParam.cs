namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The capacity of the tavern at one level, with the rarities of its recruits.</summary>
public sealed class StuffTavernParam : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>The maximum number of the player's heroes.</summary>
    public int AmountMerc { get; init; }

    /// <summary>The maximum level of the player's heroes.</summary>
    public int MaxMercLevel { get; init; }

    /// <summary>The chance of each rarity for new recruits, relative to the other rarities.</summary>
    [DataDictValues("Weight")]
    public IReadOnlyDictionary<RarityEnum, int> Weight { get; init; } = new Dictionary<RarityEnum, int>();
}
