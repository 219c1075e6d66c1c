using Tarnel.Rpc.Net.Events;

namespace Tarnel.Rpc.Net;

/// <summary>The one session that a connection may have. Whichever thread closes it, the peer hears of the end last.</summary>
internal sealed class SessionSlot(IRpcPeer peer, IRpcConnection connection)
{
    private readonly Lock mutex = new();
    private volatile RpcSession? session;
    private bool isClaimed;
    private bool isAnnounced;
    private bool isClosed;

    public RpcSession? Session => session;

    public void RequireEmpty()
    {
        if (session is not null) throw AlreadyCreated();
    }

    /// <summary>Null when the connection has closed by the time the session stands.</summary>
    public RpcSession? Open(Func<RpcSession> create)
    {
        if (Interlocked.Exchange(ref isClaimed, true)) throw AlreadyCreated();
        if (!connection.Connected) return null;

        RpcSession opened = session = create();

        // Outside the lock: the peer may wait for a main thread that is closing this connection at this very moment.
        peer.OnSessionOpened(new SessionOpenedEventArgs(opened, connection));
        lock (mutex)
        {
            isAnnounced = true;
            if (!isClosed) return opened;
        }
        End(opened);
        return null;
    }

    /// <summary>To be called once, when the connection has closed.</summary>
    public void Close()
    {
        lock (mutex)
        {
            isClosed = true;
            if (!isAnnounced) return;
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
