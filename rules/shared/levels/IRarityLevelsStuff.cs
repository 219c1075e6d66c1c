namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A table row for one level, with the points that items of each rarity need to reach it from the previous level.</summary>
public interface IRarityLevelsStuff
{
    int Level { get; }

    IReadOnlyDictionary<RarityEnum, int> Experience { get; }
}
