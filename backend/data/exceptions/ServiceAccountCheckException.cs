namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>Thrown if an external service has rejected the player's credentials.</summary>
/// <remarks>The game does not use this. It is kept for other programs that use this library.</remarks>
public class ServiceAccountCheckException(string message) : Exception(message);
