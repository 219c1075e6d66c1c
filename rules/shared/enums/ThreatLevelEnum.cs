namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>How dangerous a monster squad on the map is.</summary>
public enum ThreatLevelEnum
{
    None = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Empty = 4,
}
