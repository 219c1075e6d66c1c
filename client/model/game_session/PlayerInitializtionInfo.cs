namespace Brassfold.Cinderlot.Model.Client;

/// <summary>The place where the player is at login. The server sends it with the player's data.</summary>
public enum StartScene
{
    Downtown = 0,
    Map = 1,
    Battle = 2,
}

/// <summary>The part of the player's data from the server that the loading process needs.</summary>
public sealed record PlayerInitializtionInfo(StartScene StartScene);
