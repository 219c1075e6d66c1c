namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>The credentials of an external service were rejected.</summary>
/// <remarks>For other programs. The game does not use this.</remarks>
public class ServiceAccountCheckException(string message) : Exception(message);
