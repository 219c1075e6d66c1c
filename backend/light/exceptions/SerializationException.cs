namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>Thrown if the body of a request or response could not be encoded or decoded.</summary>
public class SerializationException(string text) : Exception($"Cannot perform serialization: {text}");
