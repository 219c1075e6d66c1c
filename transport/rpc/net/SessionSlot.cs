using Tarnel.Rpc.Net.Events;

namespace Tarnel.Rpc.Net;

/// <summary>
/// Contains the only session of a connection. The peer is always notified of the session's start before it is notified of the end.
/// </summary>
internal sealed class SessionSlot(IRpcPeer peer, IRpcConnection connection)
{
    private readonly Lock mutex = new();
    private volatile RpcSession? session;
    private bool isClaimed;
    private bool isOpenReported;
    private bool isClosed;

    public RpcSession? Session => session;

    public void RequireEmpty()
    {
        if (session is not null) throw AlreadyCreated();
    }

    /// <summary>Opens the session. Returns null if the connection has closed in the meantime.</summary>
    public RpcSession? Open(Func<RpcSession> create)
    {
        if (Interlocked.Exchange(ref isClaimed, true)) throw AlreadyCreated();
        if (!connection.Connected) return null;

        RpcSession opened = session = create();

        // The peer is notified without the lock, because it may wait for the main thread while the main thread closes this connection.
        peer.OnSessionOpened(new SessionOpenedEventArgs(opened, connection));
        lock (mutex)
        {
            isOpenReported = true;
            if (!isClosed) return opened;
        }
        End(opened);
        return null;
    }

    /// <summary>Closes the session, if there is one. Call this once, when the connection has closed.</summary>
    public void Close()
    {
        lock (mutex)
        {
            isClosed = true;
            if (!isOpenReported) return;
        }
        End(session!);
    }

    private static InvalidOperationException AlreadyCreated() => new("Session already created!");

    private void End(RpcSession closed)
    {
        closed.Close();
        session = null;
        peer.OnSessionClosed(new SessionClosedEventArgs(closed, connection));
    }
}
