namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>Thrown if the storage contains no file with the requested name.</summary>
public class NotFoundException(string message) : Exception(message);
