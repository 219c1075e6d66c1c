namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The initial names of the two cars that every player has. Players can rename them.</summary>
public static class FreeCarNames
{
    public const string First = "1st car";
    public const string Second = "2nd car";
}
