/*
 * Tests the life cycle of clients and servers: starting, binding, connecting, closing, shutting
 * down and connecting again, along with the order of their events and the checks of their
 * settings. Tests about threads use real loopback sockets and poll with Eventually, since events
 * may come from other threads. Tests about time limits or exact moments use a SimulatedNetwork and
 * wrap its socket factory where they must step in while a socket opens or after it has closed.
 */
using System.Net;
using System.Net.Sockets;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Exceptions;

namespace Tarnel.Tests;

public class UdpPeerTests
{
    [Fact]
    public async Task A_client_reports_its_events_in_order_and_can_connect_again()
    {
        using var server = UdpEchoServer.Listening();
        using var client = new UdpTestClient(new UdpConfigurationClient());
        var early = await Assert.ThrowsAsync<InvalidOperationException>(() => client.ConnectAsync(server.LocalEndpoint!));
        Assert.Equal("Please call Start() first", early.Message);
        client.Start();

        await client.ConnectAsync("localhost", server.LocalEndpoint!.Port);
        // The failed second attempt must leave the open connection intact, because the messages
        // below still use it.
        var twice = await Assert.ThrowsAsync<InvalidOperationException>(() => client.ConnectAsync(server.LocalEndpoint));
        Assert.Equal("Wrong UdpClient status Connected, Disconnected expected", twice.Message);

        await client.SendAsync([1, 2, 3]);
        await Eventually.True(() => client.Messages.Count == 1);
        Assert.Equal([1, 2, 3], client.Messages.Single().Body);

        // After the server has closed the connection, the client must be able to connect again.
        await server.Connections.Values.Single().CloseAsync();
        // Three changes of the client's status and two events of the connection. Waiting for all
        // five avoids reading the list too early.
        await Eventually.True(() => client.Events.Count == 5);

        // Different threads may report the status of the client and the events of its connection, so only the order within each is certain.
        Assert.Equal(["Connecting", "Connected", "Disconnected"], client.Events.Where(name => char.IsUpper(name[0])));
        // Status names begin with a capital and connection events with a small letter, which
        // separates the two sequences.
        Assert.Equal(["opened", "closed: ClosedByOtherPeer"], client.Events.Where(name => char.IsLower(name[0])));
        await client.ConnectAsync(server.LocalEndpoint);
        await client.DisconnectAsync();
        Assert.Equal("closed: ClosedByThisPeer", client.Events.Last());
        // The first close was the server's own, and the later one came from the client.
        Assert.Equal(DisconnectReason.ClosedByThisPeer, server.Closes.First());
    }

    [Fact]
    public void Client_and_server_can_close_at_the_same_time_with_events_on_a_main_thread() => MainThread.Run(async () =>
    {
        static void Configure(UdpConfigurationPeer settings)
        {
            // Takes the context of the current thread, so it must be called inside MainThread.Run.
            settings.CaptureSynchronizationContext();

            // Without this timeout, a connection that never closes still exceeds the time limit below. With it, a slow machine would fail.
            settings.ConnectionTimeout = int.MaxValue;
        }

        using UdpEchoServer server = UdpEchoServer.Listening(Configure);
        using UdpTestClient client = UdpTestClient.Started(Configure);
        // The two disconnects cross at a slightly different moment each time, so many rounds are
        // needed to meet the rare orders.
        for (int i = 0; i < 1000; i++)
        {
            await client.ConnectAsync(server.LocalEndpoint!);
            // The client may be connected a little before the server, and Single would then find
            // nothing.
            await Eventually.True(() => server.Connections.Values.Any(connection => connection.Connected));
            UdpConnection far = server.Connections.Values.Single(connection => connection.Connected);
            // Both closes start before either is awaited. The time limit reports a deadlock as a
            // failure.
            await Task.WhenAll(client.DisconnectAsync(), far.CloseAsync()).WaitAsync(Eventually.Timeout);
        }
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Closing_a_connection_waits_for_its_event_handlers_unless_a_handler_itself_closes_it(bool waits)
    {
        using UdpEchoServer server = UdpEchoServer.Listening();
        using UdpTestClient client = UdpTestClient.Started(configuration =>
        {
            // The clock stands still, so that a slow event handler does not exceed its time limit on a busy machine.
            if (!waits) configuration.TimeProvider = new FakeTimeProvider();
        });
        await client.ConnectAsync(server.LocalEndpoint!);
        UdpConnection connection = client.Connection!;
        // When waits is true, the handler waits for a close that itself waits for handlers. Only a
        // time limit can end this, so that case keeps the real clock. Otherwise CloseImmediately
        // returns without waiting, and the handler can go on.
        client.StatusChanged = status =>
        {
            if (status != UdpClientStatus.Disconnected) return;

            // Another thread closes the connection while this event handler still runs.
            Task.Run(waits ? connection.CloseAsync : () => Task.Run(connection.CloseImmediately)).Wait();
            // Gives a DisconnectAsync that does not wait for this handler enough time to return
            // too early, which the check of the last event would reveal.
            Thread.Sleep(50);
        };

        await client.DisconnectAsync().WaitAsync(Eventually.Timeout);
        if (!waits) Assert.Equal("closed: ClosedByThisPeer", client.Events.Last());
    }

    [Fact]
    public async Task Posted_events_are_handled_in_order_even_without_a_main_thread()
    {
        using UdpEchoServer server =
            UdpEchoServer.Listening(settings => settings.ContextSynchronizationMode = ContextSynchronizationMode.Post);
        using UdpTestClient client =
            UdpTestClient.Started(settings => settings.ContextSynchronizationMode = ContextSynchronizationMode.Post);
        await client.ConnectAsync(server.LocalEndpoint!);
        // No send is awaited, so many messages are queued at once. If each were handed to the
        // thread pool on its own, they would overtake each other.
        for (int i = 0; i < 2000; i++)
            _ = client.SendAsync(BitConverter.GetBytes(i));

        await Eventually.True(() => client.Messages.Count == 2000);
        Assert.Equal(Enumerable.Range(0, 2000), client.Messages.Select(message => BitConverter.ToInt32(message.Body)));
    }

    [Fact]
    public void A_server_cannot_listen_on_a_port_that_is_already_in_use()
    {
        using UdpEchoServer first = UdpEchoServer.Listening();
        using UdpEchoServer second = new(new UdpConfigurationServer());
        // A server that has not started fails with another exception, before it tries the port.
        // This separates a wrong order of calls from a port that is taken.
        Assert.Throws<InvalidOperationException>(() => second.Listen(first.LocalEndpoint!));
        second.Start();
        var taken = Assert.Throws<SocketException>(() => second.Listen(first.LocalEndpoint!));
        Assert.Equal(SocketError.AddressAlreadyInUse, taken.SocketErrorCode);
        // A server that is already bound refuses even a free port.
        var twice = Assert.Throws<InvalidOperationException>(() => first.Listen(0));
        Assert.Equal("Socket already bound to this peer", twice.Message);
    }

    [Fact]
    public async Task A_full_server_rejects_new_clients_until_one_disconnects()
    {
        using UdpEchoServer server = UdpEchoServer.Listening(settings => settings.MaximumConnections = 1);
        using UdpTestClient first = UdpTestClient.Started();
        using UdpTestClient second = UdpTestClient.Started();
        await first.ConnectAsync(server.LocalEndpoint!);
        // The server must count the first client as connected before the second one tries.
        await Eventually.True(() => server.Connections.Values.Any(connection => connection.Connected));

        var rejection = await Assert.ThrowsAsync<ConnectionException>(() => second.ConnectAsync(server.LocalEndpoint!));
        Assert.Equal("The other peer rejected the connection", rejection.Message);
        await first.DisconnectAsync();
        // Succeeds only if the closed connection no longer takes up the single place.
        await second.ConnectAsync(server.LocalEndpoint!);
    }

    [Fact]
    public void A_client_that_connects_during_the_shutdown_is_not_added()
    {
        var network = new SimulatedNetwork();
        DatagramArrived? receive = null;
        using UdpEchoServer server = UdpEchoServer.Listening(settings =>
        {
            network.Connect(settings);
            DatagramSocketFactory open = settings.SocketFactory!;
            // Keeps the server's receive callback while passing it on unchanged, so that the test
            // can call it after the socket has closed.
            settings.SocketFactory = (local, arrived) => open(local, receive = arrived);
        });
        server.Shutdown();

        // Acts like a connect request that was already being received when the server shut down.
        receive!(Bytes.Hex("60 00 0000"), new IPEndPoint(IPAddress.Loopback, 9).Serialize());
        Assert.Empty(server.Connections);
    }

    [Fact]
    public async Task A_client_can_connect_again_after_a_cancelled_or_unanswered_attempt()
    {
        var network = new SimulatedNetwork();
        using UdpTestClient client = UdpTestClient.Started(network.Connect);
        // Nobody listens here on the simulated network, so requests get no answer.
        var unusedPort = new IPEndPoint(IPAddress.Loopback, 9);
        using var cancel = new CancellationTokenSource();
        Task cancelled = client.ConnectAsync(unusedPort, cancel.Token);
        cancel.Cancel();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => cancelled);
        // Cancelling must also release the socket, or the next attempt would find the client still
        // bound.
        Assert.Equal((UdpClientStatus.Disconnected, false), (client.Status, client.IsBound));

        Task unanswered = client.ConnectAsync(unusedPort);
        // The attempt is still open after 4990 ms and fails at 5000, which pins the time limit
        // from both sides.
        network.RunFor(4990);
        Assert.False(unanswered.IsCompleted);
        network.RunFor(10);
        Assert.Equal("Connect timeout", (await Assert.ThrowsAsync<ConnectionException>(() => unanswered)).Message);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the client is shut down while it opens the socket
    public async Task A_client_that_is_shut_down_while_it_connects_closes_its_socket(bool whileItsSocketOpens)
    {
        var network = new SimulatedNetwork();
        UdpTestClient client = null!;
        // The factory uses the variable client, which is still null during Started. This works
        // because the socket is opened only by ConnectAsync, after the assignment.
        client = UdpTestClient.Started(settings =>
        {
            network.Connect(settings);
            DatagramSocketFactory open = settings.SocketFactory!;
            settings.SocketFactory = (local, arrived) =>
            {
                // The shutdown comes before the socket exists, so it has nothing to close. The
                // connecting code must notice it afterwards and close the new socket itself.
                client.Shutdown();
                return open(local, arrived);
            };
        });
        // Here the shutdown comes earlier, from the handler of the first status change.
        if (!whileItsSocketOpens) client.StatusChanged = _ => client.Shutdown();

        await Assert.ThrowsAsync<ConnectionException>(() => client.ConnectAsync(new IPEndPoint(IPAddress.Loopback, 9)));

        // OpenSockets is counted by the network, so it also reveals a socket that the client has
        // forgotten.
        Assert.Equal((UdpClientStatus.Disconnected, false, 0), (client.Status, client.IsBound, network.OpenSockets));
    }

    /// <summary>
    /// The values lie right at the limits: a timeout of 1000 fails because it must exceed the
    /// interval of 1000, and 1023 is one byte too few. The first row breaks two rules, so it also
    /// fixes that the interval is checked before the linger timeout.
    /// </summary>
    [Theory]
    [InlineData(0, 5000, -1, 1024, 1, "KeepAliveInterval must be greater than 0")]
    [InlineData(1000, 5000, -1, 1024, 1, "ConnectionLingerTimeout must be equal or greater than 0")]
    [InlineData(1000, 1000, 0, 1024, 1, "ConnectionTimeout must be greater than KeepAliveInterval")]
    [InlineData(1000, 5000, 0, 1023, 1, "ReceiveBufferSize must be equal or greater than 1024 bytes")]
    [InlineData(1000, 5000, 0, 1024, 0, "MtuExpandFrequency must be greater than 0")]
    public void Invalid_settings_are_rejected(int interval, int timeout, int linger, int buffer, int frequency, string error)
    {
        var settings = new UdpConfigurationClient
        {
            KeepAliveInterval = interval,
            ConnectionTimeout = timeout,
            ConnectionLingerTimeout = linger,
            ReceiveBufferSize = buffer,
            MtuExpandFrequency = frequency,
        };
        // The setters accept any of these values; the check happens in Lock.
        Assert.Equal(error, Assert.Throws<ArgumentException>(settings.Lock).Message);
    }

    [Fact]
    public void A_configuration_can_be_used_by_only_one_client_or_server()
    {
        var settings = new UdpConfigurationServer();
        // Creating the server locks the settings. From then on they can neither be shared nor
        // changed.
        _ = new UdpServer(settings);
        var second = Assert.Throws<InvalidOperationException>(() => new UdpServer(settings));
        Assert.Equal("UdpConfigurationPeer already locked", second.Message);
        Assert.Throws<InvalidOperationException>(() => settings.LimitMtu = 1);
    }

    [Fact]
    public void A_connection_counts_as_unstable_if_its_latency_exceeds_half_a_second()
    {
        var statistics = new UdpConnectionStatistics(new FakeTimeProvider());
        Assert.Equal("Latency: unknown\n", statistics.ToString(includeTotal: false, includeCurrent: false));
        // Exactly 500 changes nothing: it stays stable after 499 and unstable after 501. Only 501
        // switches the state on and 499 switches it off, so a latency that touches the limit does
        // not make it flicker. The order of the values matters, because each result depends on the
        // one before.
        Assert.Equal([false, false, true, true, false], new[] { 499, 500, 501, 500, 499 }.Select(latency =>
        {
            statistics.UpdateLatency(latency, latency);
            return statistics.UnstableConnection;
        }));
    }
}
