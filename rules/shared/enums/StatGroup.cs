namespace Brassfold.Cinderlot.Model;

/// <summary>The unit in which the client displays the value of a stat, such as a percentage.</summary>
public enum StatGroup
{
    Flat = 0,
    Rating = 1,
    Multiplier = 2,
    Chance = 3,
    Nanite = 4,
}
