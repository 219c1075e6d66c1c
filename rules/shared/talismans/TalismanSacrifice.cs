namespace Brassfold.Cinderlot.Model.Shared;

public static class TalismanSacrifice
{
    /// <summary>
    /// Returns the experience that another talisman gets for consuming this one: the amount for its rarity and a share of its own
    /// experience.
    /// </summary>
    public static int PointsOf(int baseExperience, float shareKept, int ownPoints) => baseExperience + (int)(shareKept * ownPoints);
}
