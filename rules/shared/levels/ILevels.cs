namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Defines how many points are needed for each level.</summary>
public interface ILevels
{
    int GetTotalPoints(int currentLevel, int currentPoints);

    /// <summary>Returns the points needed for the next level, or -1 at the highest level.</summary>
    int GetPointsToNextLevel(int currentLevel, int maxLevel);
}
