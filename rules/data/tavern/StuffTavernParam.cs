namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>One level of the tavern, with the maximum number of heroes and the rarities of recruits.</summary>
public sealed class StuffTavernParam : BaseItem
{
    [Unique, Consecutive]
    public int Level { get; init; }

    /// <summary>
    /// The number of heroes up to which the player can hire recruits at this tavern level. He can buy space for additional heroes.
    /// </summary>
    [Within(1)]
    public int AmountMerc { get; init; }

    /// <summary>The maximum level that the player's heroes can reach at this tavern level.</summary>
    [Within(1)]
    public int MaxMercLevel { get; init; }

    /// <summary>The chance of each rarity for new recruits, relative to the other rarities.</summary>
    [DataDictValues("Weight")]
    public IReadOnlyDictionary<RarityEnum, int> Weight { get; init; } = new Dictionary<RarityEnum, int>();
}
