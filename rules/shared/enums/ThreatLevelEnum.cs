namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The danger of a monster squad or of a cell on the map. None stands for a wall, Empty for a safe cell.</summary>
public enum ThreatLevelEnum
{
    None = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Empty = 4,
}
