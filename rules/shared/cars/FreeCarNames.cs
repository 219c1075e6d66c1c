namespace Brassfold.Cinderlot.Model.Shared;

/// <summary>The two cars that every player has, as his record calls them until he names them himself.</summary>
public static class FreeCarNames
{
    public const string First = "1st car";
    public const string Second = "2nd car";
}
