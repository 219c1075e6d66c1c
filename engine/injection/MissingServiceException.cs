namespace Cinderlot.Engine;

/// <summary>Thrown if an object needs a service that no installer has bound.</summary>
public sealed class MissingServiceException(string message) : InvalidOperationException(message);
