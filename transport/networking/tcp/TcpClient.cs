using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Reflection;
using Tarnel.Networking.Tcp.Events;
using Tarnel.Util;

namespace Tarnel.Networking.Tcp;

/// <summary>Whether a TCP client is connected, is connecting or has no connection.</summary>
public enum TcpClientStatus
{
    Disconnected = 0,
    Connecting = 1,
    Connected = 2,
}

/// <summary>A TCP client with at most one connection at a time.</summary>
public class TcpClient(TcpConfigurationClient configuration) : TcpPeer(configuration, nameof(TcpClient))
{
    private readonly Lock statusMutex = new();
    private readonly EventQueue<ClientStatusChangedEventArgs> statusEvents = new();

    // The current attempt to connect, which remains the current one while the connection is open. Methods that end an attempt get it as a
    // parameter, so that an old attempt that ends late does not affect the current one.
    private volatile Attempt? current;

    public TcpClientStatus Status { get; private set; }
    public TcpConnection? Connection { get; private set; }
    public IPEndPoint? LastEndpoint { get; private set; }

    public async Task ConnectAsync(string host, int port, CancellationToken cancellationToken = default)
    {
        CheckStarted();
        IPAddress address = await ResolveAsync(host, cancellationToken).ConfigureAwait(false);
        await ConnectAsync(new IPEndPoint(address, port), host, cancellationToken).ConfigureAwait(false);
    }

    public Task ConnectAsync(IPEndPoint endpoint, CancellationToken cancellationToken = default) =>
        ConnectAsync(endpoint, endpoint.Address.ToString(), cancellationToken);

    public void Disconnect()
    {
        CheckStarted();
        if (current is { } attempt) Abandon(attempt);
    }

    public override void Shutdown()
    {
        Logger.Info("TcpClient shutdown");
        Disconnect();
        base.Shutdown();
    }

    internal override void OnConnectionClosedInternal(TcpConnection connection, Exception? error)
    {
        if (current is { } attempt && attempt.Connection == connection) Advance(attempt, TcpClientStatus.Disconnected);
        base.OnConnectionClosedInternal(connection, error);
    }

    protected virtual void OnClientStatusChanged(ClientStatusChangedEventArgs args)
    {
    }

    private protected override void PollEventsInternal() => Connection?.Poll();

    private async Task ConnectAsync(IPEndPoint endpoint, string host, CancellationToken cancellationToken)
    {
        CheckStarted();
        Attempt attempt = Begin();
        LastEndpoint = endpoint;
        try
        {
            Logger.Info($"Starting the connection to {endpoint}");
            Stream stream = await OpenStreamAsync(attempt.Socket, endpoint, host)
                .TimeoutAfter(configuration.ConnectTimeout, cancellationToken, configuration.TimeProvider).ConfigureAwait(false);

            TcpConnection connection = attempt.Connection = CreateOwnConnection();
            connection.Init(NextConnectionId(), attempt.Socket, stream, isClientConnection: true);
            connection.StartReading();
            if (!connection.Connected || !Advance(attempt, TcpClientStatus.Connected)) throw ConnectionReset();
        }
        catch (Exception error)
        {
            bool wasDisconnected = attempt.IsAbandoned || current != attempt;
            Abandon(attempt);
            if (wasDisconnected && error is not OperationCanceledException) throw ConnectionReset();
            throw;
        }
    }

    private async Task<Stream> OpenStreamAsync(Socket socket, IPEndPoint endpoint, string host)
    {
        SetSocketOptions(socket);
        if (configuration.LocalAddress is { } own) socket.Bind(new IPEndPoint(own, 0));
        await socket.ConnectAsync(endpoint).ConfigureAwait(false);
        var plain = new NetworkStream(socket);
        if (configuration.Tls is null && IPAddress.IsLoopback(endpoint.Address)) return plain;

        SslClientAuthenticationOptions options = configuration.Tls ?? new SslClientAuthenticationOptions();
        var secured = new SslStream(plain);
        await secured.AuthenticateAsClientAsync(options.TargetHost is null ? WithTargetHost(options, host) : options).ConfigureAwait(false);
        return secured;
    }

    // Returns a copy of the options with the target host. The original stays unchanged, because the next call may connect to another host.
    // The copy is made by reflection, so that it also contains options of future .NET versions.
    private static SslClientAuthenticationOptions WithTargetHost(SslClientAuthenticationOptions options, string host)
    {
        var copy = new SslClientAuthenticationOptions();
        foreach (PropertyInfo option in typeof(SslClientAuthenticationOptions).GetProperties())
            if (option.CanWrite) option.SetValue(copy, option.GetValue(options));
        copy.TargetHost = host;
        return copy;
    }

    private static InvalidOperationException ConnectionReset() => new("Connection reset");

    private Attempt Begin()
    {
        Attempt attempt;
        lock (statusMutex)
        {
            if (current is not null)
                throw new InvalidOperationException($"Wrong {nameof(TcpClient)} status {Status}, {TcpClientStatus.Disconnected} expected");

            current = attempt = new Attempt(GetNewSocket());
            ChangeStatus(TcpClientStatus.Connecting);
        }
        statusEvents.Flush(RaiseStatusChanged);
        return attempt;
    }

    private void Abandon(Attempt attempt)
    {
        attempt.IsAbandoned = true; // set before the socket is disposed, so that ConnectAsync recognises the reason for its error
        if (attempt.Connection is { Connected: true } connection) connection.Close();
        attempt.Socket.Dispose();
        Advance(attempt, TcpClientStatus.Disconnected);
    }

    private bool Advance(Attempt attempt, TcpClientStatus newStatus)
    {
        lock (statusMutex)
        {
            if (current != attempt) return false;

            ChangeStatus(newStatus);
            if (newStatus == TcpClientStatus.Disconnected) current = null;
            Connection = current?.Connection;
        }
        statusEvents.Flush(RaiseStatusChanged);
        return true;
    }

    private void ChangeStatus(TcpClientStatus newStatus)
    {
        Logger.Info($"{nameof(TcpClient)} status changed from {Status} to {newStatus}");
        Status = newStatus;
        statusEvents.Add(new ClientStatusChangedEventArgs(newStatus, this));
    }

    private void RaiseStatusChanged(ClientStatusChangedEventArgs args) =>
        configuration.SynchronizeSafe(Logger, "TcpClient.OnClientStatusChanged", () => OnClientStatusChanged(args));

    private sealed class Attempt(Socket socket)
    {
        public Socket Socket => socket;
        public bool IsAbandoned { get; set; }
        public TcpConnection? Connection { get; set; }
    }
}
