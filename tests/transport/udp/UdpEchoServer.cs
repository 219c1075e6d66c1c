/*
 * Provides the server for the tests: each of its connections returns what it receives, and the
 * server records why connections closed. Listening configures, starts and binds it in one step, on
 * a simulated network or a real loopback socket.
 */
using System.Collections.Concurrent;
using System.Net;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Events;
using Tarnel.Networking.Udp.Messages;

namespace Tarnel.Tests;

/// <summary>Sends every message back with the delivery type and on the channel of the original.</summary>
internal sealed class UdpEchoServer(UdpConfigurationServer configuration) : UdpServer(configuration), IDisposable
{
    /// <summary>
    /// Handlers may add reasons on other threads while a test reads them.
    /// </summary>
    public ConcurrentQueue<DisconnectReason> Closes { get; } = new();
    /// <summary>
    /// Asked anew for each request, so a test can change the answer while the server runs.
    /// </summary>
    public Func<bool> AcceptsConnections { get; set; } = () => true;

    public static UdpEchoServer Listening(Action<UdpConfigurationServer>? configure = null)
    {
        var configuration = new UdpConfigurationServer();
        configure?.Invoke(configuration);

        var server = new UdpEchoServer(configuration);
        // Listen throws if the server has not been started. Port 0 lets the system choose a free
        // one.
        server.Start();
        server.Listen(new IPEndPoint(IPAddress.Loopback, 0));
        return server;
    }

    public void Dispose() => Shutdown();

    protected override UdpConnection CreateConnection() => new Echo(this);

    protected override bool OnAcceptConnectionUnsynchronized(OnAcceptConnectionEventArgs args) => AcceptsConnections();

    protected override void OnConnectionClosed(ConnectionClosedEventArgs args) => Closes.Enqueue(args.Reason);

    private sealed class Echo(UdpPeer parent) : UdpConnection(parent)
    {
        // If the connection closes before the response is sent, the error is ignored.
        protected override void OnMessageReceived(UdpRawMessage message) =>
            SendMessageAsync(message).ContinueWith(static sent => sent.Exception, TaskScheduler.Default);
    }
}
