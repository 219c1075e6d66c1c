using Cinderlot.Host.Records;

namespace Cinderlot.Host;

/// <summary>The host cannot start, for a reason that its message tells the person who started it.</summary>
public sealed class HostStartException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    /// <summary>For a program that says it in its own words.</summary>
    public StorageTrouble Trouble { get; init; }
}
