namespace Brassfold.Cinderlot.Lib.Model;

/// <summary>A squad of monsters on the map. It blocks the cells around it.</summary>
public sealed class MonsterChip(string key, bool isHidden, ThreatLevelEnum threatLevel, Int2 position, uint spawnerID = 0)
    : Chip(isHidden, position, spawnerID)
{
    /// <summary>The key of the squad.</summary>
    public string Key => key;

    public ThreatLevelEnum ThreatLevelEnum => threatLevel;
}
