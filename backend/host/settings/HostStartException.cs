using Cinderlot.Host.Records;

namespace Cinderlot.Host;

/// <summary>Thrown if the host cannot start or execute a command. The message explains the reason to the user who started it.</summary>
public sealed class HostStartException(string message, Exception? innerException = null) : Exception(message, innerException)
{
    /// <summary>The storage problem that prevents the start. Programs can show their own message for it.</summary>
    public StorageProblem Problem { get; init; }
}
