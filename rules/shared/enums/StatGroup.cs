namespace Brassfold.Cinderlot.Model;

/// <summary>How the value of a stat is to be read.</summary>
public enum StatGroup
{
    Flat = 0,
    Rating = 1,
    Multiplier = 2,
    Chance = 3,
    Nanite = 4,
}
