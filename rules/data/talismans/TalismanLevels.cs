namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that one talisman level takes at each rarity.</summary>
public sealed class TalismanLevels : BaseItem, IRarityLevelsStuff
{
    [Unique, Climbed]
    public int Level { get; init; }

    [DataDictValues("Experience")]
    public IReadOnlyDictionary<RarityEnum, int> Experience { get; init; } = new Dictionary<RarityEnum, int>();
}
