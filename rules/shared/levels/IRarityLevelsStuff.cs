namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A table row with the points needed to get from the previous level to this one, for each rarity.</summary>
public interface IRarityLevelsStuff
{
    int Level { get; }

    IReadOnlyDictionary<RarityEnum, int> Experience { get; }
}
