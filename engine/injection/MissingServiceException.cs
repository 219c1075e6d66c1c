namespace Cinderlot.Engine;

/// <summary>An injected method needs something that nothing has bound.</summary>
public sealed class MissingServiceException(string message) : InvalidOperationException(message);
