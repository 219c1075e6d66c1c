namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>Defines levels whose points depend on the rarity of the item.</summary>
public sealed class RarityLevelsStuff(IReadOnlyCollection<IRarityLevelsStuff> levelsStuffs, RarityEnum rarity) : ILevels
{
    public int GetTotalPoints(int currentLevel, int currentPoints) =>
        currentPoints + levelsStuffs.Where(row => row.Level <= currentLevel).Sum(row => row.Experience[rarity]);

    public int GetPointsToNextLevel(int currentLevel, int maxLevel) =>
        currentLevel >= maxLevel ? -1 : levelsStuffs.First(row => row.Level == currentLevel + 1).Experience[rarity];
}
