namespace Brassfold.Cinderlot.Model;

/// <summary>The rarity of a hero or item. None has the highest number, so comparisons treat it as the best rarity.</summary>
public enum RarityEnum
{
    Common = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
    SupaLegendary = 5,
    None = 6,
}
