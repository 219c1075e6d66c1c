namespace Brassfold.Cinderlot.Model;

/// <summary>A property of a car that can be upgraded, such as the size of its tank or trunk.</summary>
public enum CarStatsEnum
{
    Fuel = 0,
    Trunk = 1,
    Engine = 2,
    Sight = 3,
}
