namespace Tarnel.Networking;

/// <summary>Shares the cores between one connection and all others. What arrives is read on it, and calls may run on it.</summary>
public abstract class ConnectionScheduler : TaskScheduler
{
    /// <summary>Has a little read of what has arrived, now or when it is the connection's turn.</summary>
    public abstract ValueTask ReadAsync(Action read);
}
