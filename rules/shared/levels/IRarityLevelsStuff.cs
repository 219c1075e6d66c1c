namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>A table row that says, for each rarity, how many points it takes to reach a level from the one below.</summary>
public interface IRarityLevelsStuff
{
    int Level { get; }

    IReadOnlyDictionary<RarityEnum, int> Experience { get; }
}
