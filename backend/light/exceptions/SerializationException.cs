namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>
/// Thrown if the body of a response could not be decoded. For the body of a request, callers get an <see cref="InvalidRequestException"/>.
/// </summary>
public class SerializationException(string text) : Exception($"Cannot perform serialization: {text}");
