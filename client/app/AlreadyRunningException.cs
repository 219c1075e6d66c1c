namespace Cinderlot.App;

/// <summary>Another instance of the game is using the player's files.</summary>
internal sealed class AlreadyRunningException() : Exception("Another instance of the game is using the player's files. Close it first");
