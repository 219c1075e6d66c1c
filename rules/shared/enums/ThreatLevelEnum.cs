namespace Brassfold.Cinderlot.Lib.Storage.Maps;

/// <summary>The danger of a monster squad on the map, from Low to High.</summary>
public enum ThreatLevelEnum
{
    None = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Empty = 4,
}
