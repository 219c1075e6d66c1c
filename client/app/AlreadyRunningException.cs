namespace Cinderlot.App;

/// <summary>Thrown at the start if another instance of the game is using the player's files.</summary>
internal sealed class AlreadyRunningException() : Exception("Another instance of the game is using the player's files. Close it first");
