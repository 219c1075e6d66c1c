namespace Brassfold.Cinderlot.Model;

/// <summary>How rare a hero or an item is; mind that None comes last.</summary>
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
