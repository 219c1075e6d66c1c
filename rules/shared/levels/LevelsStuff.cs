namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Defines levels that need the same points for items of all rarities.</summary>
public sealed class LevelsStuff(IReadOnlyCollection<ILevelsStuff> levelsStuffs) : ILevels
{
    public int GetTotalPoints(int currentLevel, int currentPoints) =>
        currentPoints + levelsStuffs.Where(row => row.Level <= currentLevel).Sum(row => row.PointsRequire);

    public int GetPointsToNextLevel(int currentLevel, int maxLevel) =>
        currentLevel >= maxLevel ? -1 : levelsStuffs.First(row => row.Level == currentLevel + 1).PointsRequire;
}
