namespace Cinderlot.Host;

/// <summary>The host cannot start, for a reason that its message tells the person who started it.</summary>
public sealed class HostStartException(string message, Exception? innerException = null) : Exception(message, innerException);
