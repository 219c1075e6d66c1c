namespace Brassfold.Cinderlot.Model.Shared;

public static class Squads
{
    /// <summary>How many stand on each side of a battle at most. Cars and missions have as many seats.</summary>
    public const int Size = 4;
}
