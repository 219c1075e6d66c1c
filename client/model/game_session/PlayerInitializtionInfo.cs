namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Where the server says the player stands.</summary>
public enum StartScene
{
    Downtown = 0,
    Map = 1,
    Battle = 2,
}

/// <summary>What loading needs to know of a snapshot once it has been applied.</summary>
public sealed record PlayerInitializtionInfo(StartScene StartScene);
