/*
 * Tests the TCP client and server as a whole: the client's events, the limits on connections, the
 * checks of endpoints and settings, and the statistics. Most tests use real loopback sockets and
 * wait with Eventually.True, because the two ends notice a connect or disconnect at different
 * moments. RecordingClient turns its callbacks into strings, so that one comparison covers their
 * order and content. The statistics are tested without a network, on a fake clock.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Events;
using TcpClient = Tarnel.Networking.Tcp.TcpClient;

namespace Tarnel.Tests;

public class PeerTests
{
    [Fact]
    public async Task A_client_reports_its_events_in_order_and_can_connect_again()
    {
        using var server = EchoServer.Listening();
        var client = new RecordingClient();
        // Connecting fails until Start has been called, and the failed attempt must not leave an
        // event behind.
        await Assert.ThrowsAsync<InvalidOperationException>(() => client.ConnectAsync(server.LocalEndpoint!));
        client.Start();

        await client.ConnectAsync("localhost", server.LocalEndpoint!.Port);
        var error = await Assert.ThrowsAsync<InvalidOperationException>(() => client.ConnectAsync(server.LocalEndpoint));
        Assert.Equal("Wrong TcpClient status Connected, Disconnected expected", error.Message);

        // The client may be connected before the server has listed it, and clearing the list too
        // early would disconnect nobody.
        await Eventually.True(() => server.Connections.Count == 1);
        server.ClearConnections();
        await Eventually.True(() => client.Events.Count == 5);
        // The last entry ends with a space because the closing has no exception, and null is
        // formatted as empty text.
        Assert.Equal(["Connecting", "opened #1", "Connected", "Disconnected", "closed #1 "], client.Events);

        await client.ConnectAsync(server.LocalEndpoint);
        // The second connection gets a new number, so events of the old one can be told apart.
        Assert.Equal(2, client.Connection!.Id);
        client.Shutdown();
    }

    [Fact]
    public async Task The_error_for_a_host_without_an_IPv4_address_names_the_cause()
    {
        var client = new RecordingClient();
        client.Start();
        var error = await Assert.ThrowsAsync<SocketException>(() => client.ConnectAsync("::1", 9));
        Assert.Contains("::1 has no IPv4 address", error.Message);
        client.Shutdown();
    }

    /// <summary>
    /// Each row sets one limit to 1 and leaves the other practically unlimited, so each limit has
    /// to reject the client by itself. Both clients connect over loopback and so share one address.
    /// </summary>
    [Theory]
    [InlineData(1, int.MaxValue)]
    [InlineData(int.MaxValue, 1)]
    public async Task A_full_server_rejects_new_clients_until_one_disconnects(int inAll, int perAddress)
    {
        using var server = EchoServer.Listening(settings =>
            (settings.MaximumConnections, settings.MaximumConnectionsPerAddress) = (inAll, perAddress));
        (RawPeer first, _) = await server.AcceptAsync();
        await first.SendAsync(Bytes.Frame([1]));
        // The echo shows that the first client is being served before the second one tries to
        // connect.
        await first.ReadBodyAsync();

        using RawPeer second = await RawPeer.ConnectAsync(server.LocalEndpoint!);
        // The rejected client does get a connection at first, so the rejection shows only as a
        // disconnect.
        await second.ExpectDisconnectAsync();

        first.Dispose();
        // The place becomes free when the server notices the disconnect, not when the client
        // closes its socket.
        await Eventually.True(() => server.Connections.Count == 0);
        await server.AcceptAsync();
    }

    [Fact]
    public async Task A_connection_that_closes_while_it_opens_is_removed_from_the_list()
    {
        using var server = EchoServer.Listening();
        // Closes the connection inside the callback that reports its opening, so the server must
        // not leave it in the list when that callback returns.
        server.WhenOpened = connection => connection.Close();

        using RawPeer peer = await RawPeer.ConnectAsync(server.LocalEndpoint!);
        await Eventually.True(() => !server.Closes.IsEmpty);
        Assert.Empty(server.Connections);
    }

    [Fact]
    public void A_server_accepts_connections_from_other_computers_only_with_TLS()
    {
        using var first = EchoServer.Listening();
        // Created without Listening, because the test needs a server that has started but does not
        // listen yet.
        using var second = new EchoServer(new TcpConfigurationServer());
        second.Start();

        var taken = Assert.Throws<SocketException>(() => second.Listen(first.LocalEndpoint!));
        Assert.Equal(SocketError.AddressAlreadyInUse, taken.SocketErrorCode);
        // A port without an address is not limited to this computer, so it is refused without TLS.
        Assert.Contains("requires TLS", Assert.Throws<InvalidOperationException>(() => second.Listen(0)).Message);
        // Loopback needs no TLS, and the two failed attempts must not prevent a later one.
        second.Listen(new IPEndPoint(IPAddress.Loopback, 0));
    }

    /// <summary>
    /// Each row breaks one rule by the smallest step: 10,000 ms equals the default timeout, which
    /// must be greater, while 1023 and 11 lie just outside their ranges.
    /// </summary>
    [Theory]
    [InlineData(10_000, 1024, 1, "KeepAliveTimeout must be greater than KeepAliveInterval")]
    [InlineData(1000, 1023, 1, "ReceiveBufferSize must be equal or greater than 1024 bytes")]
    [InlineData(1000, 1024, 11, "AcceptThreads should be in range 1-10")]
    public void Invalid_settings_are_rejected(int interval, int buffer, int accepts, string error)
    {
        var settings = new TcpConfigurationServer { KeepAliveInterval = interval, ReceiveBufferSize = buffer, AcceptThreads = accepts };
        // The values are checked in Lock, not when they are assigned.
        Assert.Equal(error, Assert.ThrowsAny<ArgumentException>(settings.Lock).Message);
    }

    [Fact]
    public void Connection_statistics_are_updated_once_a_second()
    {
        var time = new FakeTimeProvider();
        var statistics = new TcpConnectionStatistics(time);
        Assert.StartsWith("Latency: unmeasured\n", statistics.ToString());
        statistics.UpdateInstantLatency(100);
        statistics.BytesIn(1024);
        statistics.PollEvents();

        statistics.UpdateInstantLatency(200);
        statistics.BytesIn(1024);
        statistics.PacketOut();
        // No time has passed since the previous poll, so this one must leave the average at 100.
        statistics.PollEvents();
        Assert.Equal(100, statistics.AvgLatency);

        time.Advance(TimeSpan.FromSeconds(1));
        statistics.PollEvents();
        // The new value counts for 30 percent: 100 + 0.3 * (200 - 100) = 130.
        Assert.Equal(130, statistics.AvgLatency);
        // The rate covers only the 1024 bytes since the previous update, while the total includes
        // the first 1024 as well.
        Assert.Equal(
            "Latency: 200\nPpsOut: 1\nPpsIn: 0\nRateOut: 0 b/s\nRateIn: 1 kB/s\nPacketsOut: 1\nPacketsIn: 0\nTotalOut: 0 b\nTotalIn: 2 kB",
            statistics.ToString());
    }

    /// <summary>
    /// The fake clock is never advanced, so no timeout that depends on it can add events.
    /// </summary>
    private sealed class RecordingClient() : TcpClient(new TcpConfigurationClient { TimeProvider = new FakeTimeProvider() })
    {
        public ConcurrentQueue<string> Events { get; } = new();

        protected override void OnClientStatusChanged(ClientStatusChangedEventArgs args) => Events.Enqueue(args.Status.ToString());

        protected override void OnConnectionOpened(ConnectionOpenedEventArgs args) => Events.Enqueue($"opened #{args.Connection.Id}");

        protected override void OnConnectionClosed(ConnectionClosedEventArgs args) =>
            Events.Enqueue($"closed #{args.Connection.Id} {args.ClosingException}");
    }
}
