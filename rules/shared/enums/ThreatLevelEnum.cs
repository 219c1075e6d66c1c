namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The threat level of monsters on the map.</summary>
public enum ThreatLevelEnum
{
    None = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Empty = 4,
}
