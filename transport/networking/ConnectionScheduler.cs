namespace Tarnel.Networking;

/// <summary>
/// Distributes the processor time among the connections. It decides when a connection may read received data, and can also run its calls.
/// </summary>
public abstract class ConnectionScheduler : TaskScheduler
{
    /// <summary>Runs one step of reading received data, immediately or when it is the connection's turn.</summary>
    public abstract ValueTask ReadAsync(Action read);
}
