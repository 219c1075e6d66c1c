namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>Thrown if an external service has rejected the player's credentials.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public class ServiceAccountCheckException(string message) : Exception(message);
