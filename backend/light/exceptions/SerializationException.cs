namespace Zelkor.ZelkorLib.Services.Exceptions;

/// <summary>A body could not be encoded or decoded.</summary>
public class SerializationException(string text) : Exception($"Cannot perform serialization: {text}");
