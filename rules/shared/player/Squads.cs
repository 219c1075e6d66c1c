namespace Brassfold.Cinderlot.Model.Shared;

public static class Squads
{
    /// <summary>
    /// The maximum number of heroes or monsters on each side of a battle. Cars and missions have the same number of places.
    /// </summary>
    public const int Size = 4;
}
