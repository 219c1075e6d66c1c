namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Levels with the same points for all rarities.</summary>
public sealed class LevelsStuff(IReadOnlyCollection<ILevelsStuff> levelsStuffs) : ILevels
{
    public int GetTotalPoints(int currentLevel, int currentPoints) =>
        currentPoints + levelsStuffs.Where(row => row.Level <= currentLevel).Sum(row => row.PointsRequire);

    public int GetPointsToNextLevel(int currentLevel, int maxLevel) =>
        currentLevel >= maxLevel ? -1 : levelsStuffs.First(row => row.Level == currentLevel + 1).PointsRequire;
}
