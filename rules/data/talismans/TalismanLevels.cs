namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The experience that a talisman of each rarity needs for one level.</summary>
public sealed class TalismanLevels : BaseItem, IRarityLevelsStuff
{
    [Unique, Consecutive]
    public int Level { get; init; }

    [DataDictValues("Experience")]
    public IReadOnlyDictionary<RarityEnum, int> Experience { get; init; } = new Dictionary<RarityEnum, int>();
}
