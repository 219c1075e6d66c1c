namespace Brassfold.Cinderlot.Model.Client;

/// <summary>The place where the player is at login. The client determines it from the player's data.</summary>
public enum StartScene
{
    Downtown = 0,
    Map = 1,
    Battle = 2,
}

/// <summary>The information about the player that the loading process needs.</summary>
public sealed record PlayerInitializtionInfo(StartScene StartScene);
