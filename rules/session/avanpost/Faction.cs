namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>The player's standing with one of those who give missions.</summary>
public sealed class Faction(string key, ILevels levels, int maxLevel)
{
    public string Key => key;

    public LevelContainer RelationShipLevel { get; } = new(levels, maxLevel);
}
