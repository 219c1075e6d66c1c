namespace Cinderlot.Engine;

/// <summary>An object needs a service that no installer has bound.</summary>
public sealed class MissingServiceException(string message) : InvalidOperationException(message);
