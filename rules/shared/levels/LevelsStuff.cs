namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Defines levels whose points do not depend on a rarity, such as those of the outpost's factions.</summary>
public sealed class LevelsStuff(IReadOnlyCollection<ILevelsStuff> levelsStuffs) : ILevels
{
    public int GetTotalPoints(int currentLevel, int currentPoints) =>
        currentPoints + levelsStuffs.Where(row => row.Level <= currentLevel).Sum(row => row.PointsRequire);

    public int GetPointsToNextLevel(int currentLevel, int maxLevel) =>
        currentLevel >= maxLevel ? -1 : levelsStuffs.First(row => row.Level == currentLevel + 1).PointsRequire;
}
