namespace Cinderlot.App;

/// <summary>Another window of the game has taken the player's files.</summary>
internal sealed class AlreadyRunningException() : Exception("Another window of the game has the player's files");
