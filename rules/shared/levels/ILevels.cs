namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The thresholds by which something grows through levels.</summary>
public interface ILevels
{
    int GetTotalPoints(int currentLevel, int currentPoints);

    /// <summary>The points that the next level takes; -1 when there is no next level.</summary>
    int GetPointsToNextLevel(int currentLevel, int maxLevel);
}
