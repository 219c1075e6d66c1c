namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A faction that offers missions, and the player's relationship with it.</summary>
public sealed class Faction(string key, ILevels levels, int maxLevel)
{
    public string Key => key;

    public LevelContainer RelationShipLevel { get; } = new(levels, maxLevel);
}
