namespace Brassfold.Cinderlot.Model.Shared;

public static class TalismanSacrifice
{
    /// <summary>The experience that a talisman passes on when it is fed to another: its rarity's, and a share of its own.</summary>
    public static int PointsOf(int baseExperience, float shareKept, int ownPoints) => baseExperience + (int)(shareKept * ownPoints);
}
