namespace Brassfold.Common.Model.Fsm;

/// <summary>The request to close the connection, perhaps because of a failure.</summary>
public sealed class CloseConnectionEventArgs(string id) : EventArgs(id)
{
    public Exception? Exception { get; set; }
}

/// <summary>Carries that failure into <see cref="CloseConnectionState"/>.</summary>
public sealed class CloseConnectionArgs(Exception exception) : Args
{
    public Exception Exception { get; } = exception;
}
