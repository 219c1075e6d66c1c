namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>A sign-in at an outside service did not pass its check.</summary>
public class ServiceAccountCheckException(string message) : Exception(message);
