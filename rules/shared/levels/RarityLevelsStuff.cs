namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Levels of one rarity, from a table with a threshold for every level and rarity.</summary>
public sealed class RarityLevelsStuff(IReadOnlyCollection<IRarityLevelsStuff> levelsStuffs, RarityEnum rarity) : ILevels
{
    public int GetTotalPoints(int currentLevel, int currentPoints) =>
        currentPoints + levelsStuffs.Where(row => row.Level <= currentLevel).Sum(row => row.Experience[rarity]);

    public int GetPointsToNextLevel(int currentLevel, int maxLevel) =>
        currentLevel >= maxLevel ? -1 : levelsStuffs.First(row => row.Level == currentLevel + 1).Experience[rarity];
}
