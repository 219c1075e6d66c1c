namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What a rarity means for a hero: stat points, hire price and hospital rates.</summary>
public sealed class StuffHeroStartParam : BaseItem
{
    [Unique]
    public RarityEnum CharacterRarity { get; init; }

    /// <summary>The stat points of a hero at level 1.</summary>
    public int PointsAmount { get; init; }

    [Within(1)]
    public int HireSoft { get; init; }

    [Within(1)]
    public int HireHard { get; init; }

    /// <summary>What each further level adds. Fractions are kept until they make a whole point.</summary>
    public decimal PointsPerLevel { get; init; }

    /// <summary>Not read: BaseStats.csv has the price of healing.</summary>
    public decimal ReviveCostMulti { get; init; }

    /// <summary>Minutes in hospital at level 1.</summary>
    public decimal ReviveBaseTime { get; init; }

    /// <summary>Minutes more for each further level.</summary>
    public decimal ReviveBonusTime { get; init; }
}
