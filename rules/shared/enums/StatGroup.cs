namespace Brassfold.Cinderlot.Model;

/// <summary>How the client displays the value of a stat.</summary>
public enum StatGroup
{
    Flat = 0,
    Rating = 1,
    Multiplier = 2,
    Chance = 3,
    Nanite = 4,
}
