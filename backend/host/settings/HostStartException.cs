namespace Cinderlot.Host;

/// <summary>The host cannot start, for a reason that its message tells the person who started it.</summary>
public class HostStartException(string message, Exception? innerException = null) : Exception(message, innerException);

/// <summary>A port that was asked for belongs to somebody else; a game that meets this starts again with free ports.</summary>
public sealed class PortInUseException(int port, Exception innerException) : HostStartException($"Port {port} is in use", innerException);
