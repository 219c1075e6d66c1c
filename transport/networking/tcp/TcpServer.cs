using System.Collections.Concurrent;
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using Tarnel.Logging;

namespace Tarnel.Networking.Tcp;

/// <summary>A TCP server, which accepts connections up to its limits.</summary>
public class TcpServer(TcpConfigurationServer configuration) : TcpPeer(configuration, nameof(TcpServer))
{
    private static readonly TimeSpan TlsHandshakeLimit = TimeSpan.FromSeconds(10);

    // If the process has no free handles, each accept fails immediately. Without a pause, the loop would use a whole processor core.
    private static readonly TimeSpan PauseAfterFailedAccept = TimeSpan.FromMilliseconds(50);

    private readonly ConcurrentDictionary<long, TcpConnection> connections = new();
    private readonly CancellationTokenSource stopping = new();
    private readonly LineQuota rejections = new(perMinute: 10, configuration.TimeProvider);
    private Socket? serverSocket;

    public IReadOnlyDictionary<long, TcpConnection> Connections => connections;

    /// <summary>The address and port on which the server listens. For port 0, this is the port that the system has chosen.</summary>
    public IPEndPoint? LocalEndpoint { get; private set; }

    public void Listen(int port) => Listen(null, port);

    /// <summary>Listens on an IPv4 address, or on all local ones if the host is null or empty.</summary>
    public void Listen(string? host, int port) =>
        Listen(new IPEndPoint(string.IsNullOrEmpty(host) ? IPAddress.Any : IPAddress.Parse(host), port));

    public void Listen(IPEndPoint endPoint)
    {
        CheckStarted();
        if (serverSocket is not null) throw new InvalidOperationException("Server already listening");
        if (configuration.Tls is null && !IPAddress.IsLoopback(endPoint.Address))
            throw new InvalidOperationException($"Listening on {endPoint} requires TLS. Set {nameof(configuration.Tls)} or use a loopback address");

        Socket listener = serverSocket = OpenListener(endPoint);
        LocalEndpoint = (IPEndPoint?)listener.LocalEndPoint;

        var slots = new ConnectionSlots(configuration.MaximumConnections, configuration.MaximumConnectionsPerAddress);
        for (int i = 0; i < configuration.AcceptThreads; i++)
            _ = Task.Run(() => AcceptAsync(listener, slots));
        Logger.Debug($"Listening on {LocalEndpoint}");
    }

    /// <summary>Accepts no new connections. Open connections are kept.</summary>
    public void StopAccepting()
    {
        if (serverSocket is null) return;

        stopping.Cancel();
        serverSocket.Dispose();
    }

    public void ClearConnections()
    {
        foreach (TcpConnection connection in connections.Values)
            connection.Close();
    }

    public override void Shutdown()
    {
        Logger.Info("TcpServer shutdown");
        StopAccepting();
        ClearConnections();
        base.Shutdown();
    }

    // The connection is added to the list before its events are raised, because a handler that closes the connection must be able to remove
    // it.
    internal override void OnConnectionOpenedInternal(TcpConnection connection)
    {
        connections[connection.Id] = connection;
        if (!connection.Connected)
        {
            connections.TryRemove(connection.Id, out _);
            return;
        }

        Logger.Debug($"{connection} was added to the server");
        base.OnConnectionOpenedInternal(connection);
        if (stopping.IsCancellationRequested) connection.Close();
    }

    internal override void OnConnectionClosedInternal(TcpConnection connection, Exception? error)
    {
        if (connections.TryRemove(connection.Id, out _)) Logger.Debug($"{connection} was removed from server ({connections.Count} left)");
        else Logger.Error($"Couldn't remove connection from server {connection}. It doesn't exists");
        base.OnConnectionClosedInternal(connection, error);
    }

    /// <summary>Lets a derived server reject a new connection. It is not called on the configured synchronization context.</summary>
    protected virtual bool OnAcceptConnectionUnsynchronized(Socket socket) => true;

    private protected override void PollEventsInternal()
    {
        foreach ((_, TcpConnection connection) in connections)
            connection.Poll();
    }

    private Socket OpenListener(IPEndPoint endPoint)
    {
        Socket listener = GetNewSocket();
        try
        {
            listener.Bind(endPoint);
            listener.Listen(configuration.ListenBacklog);
            return listener;
        }
        catch
        {
            listener.Dispose();
            throw;
        }
    }

    private async Task AcceptAsync(Socket listener, ConnectionSlots slots)
    {
        while (!stopping.IsCancellationRequested)
        {
            try
            {
                Socket socket = await listener.AcceptAsync(stopping.Token).ConfigureAwait(false);
                _ = AdmitAsync(socket, slots);

                // Lets other tasks run first, so that a flood of new connections does not delay the existing ones.
                await Task.Yield();
            }
            catch (Exception error)
            {
                if (stopping.IsCancellationRequested) return;
                ReportAcceptError(error);
                await Task.Delay(PauseAfterFailedAccept, configuration.TimeProvider).ConfigureAwait(false);
            }
        }
    }

    private async Task AdmitAsync(Socket socket, ConnectionSlots slots)
    {
        Logger.Debug("Accepting new connection...");
        TcpConnection? connection = null;
        IPAddress address = ClientSubnet.Of(socket.RemoteEndPoint);
        if (slots.TryTake(address, () => connection is null or { IsUnauthenticated: true }, Drop) is not { } slot)
        {
            if (rejections.TryTake())
            {
                string before = rejections.TakeOmittedCount() is > 0 and var others ? $" ({others} others were too)" : "";
                Logger.Warn($"New connection rejected due to max connection limit{before}");
            }
            socket.Dispose();
            return;
        }

        // The method yields only after it has taken a slot. If it yielded earlier, any number of sockets without a slot could wait here for
        // a free thread and use up the handles of the process.
        await Task.CompletedTask.ConfigureAwait(ConfigureAwaitOptions.ForceYielding);
        connection = await TryOpenAsync(socket).ConfigureAwait(false);
        if (connection is not null)
        {
            connection.CancellationToken.Register(slot.Dispose);

            // Until the connection is assigned above, a full server may replace it without checking whether it is authenticated. If the
            // connection read data earlier, a player could already have logged in.
            connection.StartReading();
        }
        else
        {
            slot.Dispose();
            socket.Dispose();
        }

        void Drop()
        {
            connection?.Close();
            socket.Dispose();
        }
    }

    private async Task<TcpConnection?> TryOpenAsync(Socket socket)
    {
        try
        {
            if (!stopping.IsCancellationRequested && OnAcceptConnectionUnsynchronized(socket))
            {
                SetSocketOptions(socket);
                Stream stream = await OpenStreamAsync(socket).ConfigureAwait(false);
                TcpConnection connection = CreateOwnConnection();
                connection.Init(NextConnectionId(), socket, stream, isClientConnection: false);
                return connection;
            }
            Logger.Debug("Server rejected new connection");
        }
        catch (Exception error) when (
            error is AuthenticationException or IOException or SocketException or OperationCanceledException or ObjectDisposedException)
        {
            Logger.Debug($"Server lost new connection: {error.Message}");
        }
        catch (Exception error)
        {
            ReportAcceptError(error);
        }
        return null;
    }

    private async Task<Stream> OpenStreamAsync(Socket socket)
    {
        var plain = new NetworkStream(socket);
        if (configuration.Tls is null) return plain;

        using var limit = new CancellationTokenSource(TlsHandshakeLimit, configuration.TimeProvider);
        using CancellationTokenRegistration onStop = stopping.Token.Register(limit.Cancel);
        var secured = new SslStream(plain);
        try
        {
            await secured.AuthenticateAsServerAsync(configuration.Tls, limit.Token).ConfigureAwait(false);
            return secured;
        }
        catch
        {
            await secured.DisposeAsync().ConfigureAwait(false);
            throw;
        }
    }

    private void ReportAcceptError(Exception error) =>
        Logger.Error($"{nameof(TcpServer)} encountered exception on accepting thread: {error}");
}
