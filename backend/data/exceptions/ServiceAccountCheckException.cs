namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>A sign-in at an outside service did not pass its check.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public class ServiceAccountCheckException(string message) : Exception(message);
