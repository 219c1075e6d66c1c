namespace Zelkor.ZelkorLib.Data.Exceptions;

/// <summary>The host holds nothing under the name or id that was asked for.</summary>
public class NotFoundException(string message) : Exception(message);
