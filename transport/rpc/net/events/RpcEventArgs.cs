using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Rpc.Net.Events;

/// <summary>Handles the start of a session.</summary>
public delegate void DOnSessionOpened(SessionOpenedEventArgs args);

/// <summary>Handles the end of a session.</summary>
public delegate void DOnSessionClosed(SessionClosedEventArgs args);

/// <summary>Handles a change of a client's status.</summary>
public delegate void DOnClientStatusChanged(RpcClientStatusChangedEventArgs args);

/// <summary>The base class for the data of events that concern a connection's session.</summary>
public abstract class SessionEventArgs(RpcSession session, IRpcConnection connection)
{
    public RpcSession Session { get; } = session ?? throw new ArgumentNullException(nameof(session));
    public IRpcConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>The event data for a new session, which is ready for calls.</summary>
public sealed class SessionOpenedEventArgs(RpcSession session, IRpcConnection connection) : SessionEventArgs(session, connection);

/// <summary>The event data for a session that has ended together with its connection.</summary>
public sealed class SessionClosedEventArgs(RpcSession session, IRpcConnection connection) : SessionEventArgs(session, connection);

/// <summary>The event data for a change of a client's status.</summary>
public sealed class RpcClientStatusChangedEventArgs(RpcClient sender, RpcClientStatus oldStatus, RpcClientStatus newStatus)
{
    public RpcClient Sender { get; } = sender ?? throw new ArgumentNullException(nameof(sender));
    public RpcClientStatus OldStatus => oldStatus;
    public RpcClientStatus NewStatus => newStatus;
}
