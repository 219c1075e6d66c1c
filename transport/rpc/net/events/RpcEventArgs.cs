using Tarnel.Rpc.Net.Tcp;

namespace Tarnel.Rpc.Net.Events;

/// <summary>A subscriber to opened sessions.</summary>
public delegate void DOnSessionOpened(SessionOpenedEventArgs args);

/// <summary>A subscriber to closed sessions.</summary>
public delegate void DOnSessionClosed(SessionClosedEventArgs args);

/// <summary>A subscriber to a client's status.</summary>
public delegate void DOnClientStatusChanged(RpcClientStatusChangedEventArgs args);

/// <summary>Something that happened to the session of a connection.</summary>
public abstract class SessionEventArgs(RpcSession session, IRpcConnection connection)
{
    public RpcSession Session { get; } = session ?? throw new ArgumentNullException(nameof(session));
    public IRpcConnection Connection { get; } = connection ?? throw new ArgumentNullException(nameof(connection));
}

/// <summary>A session is ready for calls.</summary>
public sealed class SessionOpenedEventArgs(RpcSession session, IRpcConnection connection) : SessionEventArgs(session, connection);

/// <summary>A session has ended with its connection.</summary>
public sealed class SessionClosedEventArgs(RpcSession session, IRpcConnection connection) : SessionEventArgs(session, connection);

/// <summary>A client has a new status.</summary>
public sealed class RpcClientStatusChangedEventArgs(RpcClient sender, RpcClientStatus oldStatus, RpcClientStatus newStatus)
{
    public RpcClient Sender { get; } = sender ?? throw new ArgumentNullException(nameof(sender));
    public RpcClientStatus OldStatus => oldStatus;
    public RpcClientStatus NewStatus => newStatus;
}
