namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>Thrown if the host has no object with the requested name or id.</summary>
public class NotFoundException(string message) : Exception(message);
