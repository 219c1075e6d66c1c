namespace Brassfold.Cinderlot.Model.Shared;

public static class Squads
{
    /// <summary>
    /// The maximum number of heroes or monsters on each side of a battle. A car has the same number of places. A mission can have fewer.
    /// </summary>
    public const int Size = 4;
}
