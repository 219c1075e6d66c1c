namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>What a rarity means for a hero: stat points, hire price and hospital rates.</summary>
public sealed class StuffHeroStartParam : BaseItem
{
    [Unique]
    public RarityEnum CharacterRarity { get; init; }

    public int PointsAmount { get; init; }

    [Within(1)]
    public int HireSoft { get; init; }

    [Within(1)]
    public int HireHard { get; init; }

    public decimal PointsPerLevel { get; init; }
    public decimal ReviveCostMulti { get; init; }
    public decimal ReviveBaseTime { get; init; }
    public decimal ReviveBonusTime { get; init; }
}
