namespace Brassfold.Common.Model.Fsm;

/// <summary>An event that closes the connection, optionally because of an error. The game itself never raises it.</summary>
public sealed class CloseConnectionEventArgs(string id) : EventArgs(id)
{
    public Exception? Exception { get; set; }
}

/// <summary>Passes the error of a <see cref="CloseConnectionEventArgs"/> to <see cref="CloseConnectionState"/>.</summary>
public sealed class CloseConnectionArgs(Exception exception) : Args
{
    public Exception Exception { get; } = exception;
}
