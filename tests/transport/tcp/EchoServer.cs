/*
 * Runs a TCP server on a free loopback port that returns each message to its sender. Listening
 * starts it with a fake clock and its own poller, AcceptAsync connects a raw client and finds the
 * server's side of that connection, and AdvanceTime moves the clock and polls. Dispose shuts the
 * server down before it releases the clients.
 */
using System.Collections.Concurrent;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;

namespace Tarnel.Tests;

/// <summary>Sends every message back. The test polls the server and controls its clock.</summary>
internal sealed class EchoServer(TcpConfigurationServer configuration) : TcpServer(configuration), IDisposable
{
    // Keeps the sockets referenced, because the garbage collector would close them otherwise.
    private readonly ConcurrentQueue<RawPeer> peers = new();

    /// <summary>
    /// Holds one entry per closed connection, which is null if it was closed without an error.
    /// </summary>
    public ConcurrentQueue<Exception?> Closes { get; } = new();
    public Action<TcpConnection>? WhenOpened { get; set; }
    public Action? WhenReceived { get; set; }

    public static EchoServer Listening(Action<TcpConfigurationServer>? configure = null)
    {
        var configuration = new TcpConfigurationServer { TimeProvider = new FakeTimeProvider(), SharedPoller = new() };
        // Runs after the defaults, but must keep a FakeTimeProvider and a poller, because
        // AdvanceTime relies on both.
        configure?.Invoke(configuration);

        var server = new EchoServer(configuration);
        server.Start();
        server.Listen("127.0.0.1", 0);
        return server;
    }

    /// <summary>
    /// Recognizes the new connection as the only key that was not there before, so calls must not
    /// overlap: with two new keys Single would throw.
    /// </summary>
    public async Task<(RawPeer Peer, TcpConnection Connection)> AcceptAsync()
    {
        long[] known = [.. Connections.Keys];
        RawPeer peer = await RawPeer.ConnectAsync(LocalEndpoint!);
        peers.Enqueue(peer);
        // The client's connect can complete before the server has listed the connection.
        await Eventually.True(() => Connections.Keys.Except(known).Any());
        return (peer, Connections[Connections.Keys.Except(known).Single()]);
    }

    public void AdvanceTime(int milliseconds)
    {
        ((FakeTimeProvider)Configuration.TimeProvider).Advance(TimeSpan.FromMilliseconds(milliseconds));
        Configuration.SharedPoller!.PollEvents();
    }

    public void Dispose()
    {
        Shutdown();
        foreach (RawPeer peer in peers) peer.Dispose();
    }

    protected override TcpConnection CreateConnection() => new Echo(this);

    protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) => WhenOpened?.Invoke(args.Connection);

    protected override void OnConnectionClosed(ConnectionClosedEventArgs args) => Closes.Enqueue(args.ClosingException);

    private sealed class Echo(TcpPeer parent) : TcpConnection(parent)
    {
        protected override void OnMessageReceived(MessageEventArgs args)
        {
            ((EchoServer)Parent).WhenReceived?.Invoke();
            // Not awaited, so receiving goes on while the echo waits in the send queue.
            // SendBackAsync therefore owns the message and disposes it when the send has ended or
            // failed.
            _ = SendBackAsync(args.Message);
        }

        private async Task SendBackAsync(RawMessage message)
        {
            using (message) await SendMessageAsync(message);
        }
    }
}
