namespace Brassfold.Cinderlot.Model.Client;

/// <summary>Where the player is according to the server.</summary>
public enum StartScene
{
    Downtown = 0,
    Map = 1,
    Battle = 2,
}

/// <summary>The part of the snapshot that the loading process needs.</summary>
public sealed record PlayerInitializtionInfo(StartScene StartScene);
