namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The stat points, hire prices and hospital times of heroes with one rarity.</summary>
public sealed class StuffHeroStartParam : BaseItem
{
    [Unique]
    public RarityEnum CharacterRarity { get; init; }

    /// <summary>The stat points of a hero at level 1, before the random deviation of each stat.</summary>
    public int PointsAmount { get; init; }

    [Within(1)]
    public int HireSoft { get; init; }

    [Within(1)]
    public int HireHard { get; init; }

    /// <summary>The stat points for each further level. Fractions are added up until they give a whole point.</summary>
    public decimal PointsPerLevel { get; init; }

    /// <summary>Not used, because BaseStats.csv defines the price of healing.</summary>
    public decimal ReviveCostMulti { get; init; }

    /// <summary>The time that a hero at level 1 spends in the hospital, in minutes.</summary>
    public decimal ReviveBaseTime { get; init; }

    /// <summary>The additional time in the hospital for each further level of the hero, in minutes.</summary>
    public decimal ReviveBonusTime { get; init; }
}
