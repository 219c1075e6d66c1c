/*
 * Drives UDP connections through loss, delay, forged datagrams and overload, and checks what each
 * side sends, reports and closes. Apart from the last test, which uses real sockets, the peers are
 * attached to a SimulatedNetwork whose time advances only in RunFor and RunUntil, so a test
 * decides what happens between two steps. GetDelays is asked about each datagram: an empty list
 * loses it, and [20] delivers it once after 20 ms. Tests also write raw datagrams, in which the
 * upper half of the second byte is the message type and the next two bytes are the sequence
 * number, low byte first.
 */
using System.Net;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Networking.Udp.Exceptions;
using Tarnel.Networking.Udp.Messages;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

/// <summary>Tests connections on a bad network and with attackers.</summary>
public class UdpConnectionTests
{
    /// <summary>
    /// Differs from the loopback addresses of the peers, so a datagram from here can only belong to
    /// a stranger or a new client.
    /// </summary>
    private static readonly IPEndPoint Attacker = new(IPAddress.Parse("10.1.1.1"), 5000);

    [Fact]
    public async Task Disconnects_and_rejections_arrive_although_datagrams_are_lost()
    {
        var network = new SimulatedNetwork(seed: 1);
        // Loses about one datagram in ten, in both directions. The random numbers come from the
        // seeded generator of the network, so that a failure can be repeated.
        network.GetDelays = _ => network.Random.NextDouble() < 0.1 ? [] : [20];
        using UdpEchoServer server = UdpEchoServer.Listening(network.Connect);
        using UdpTestClient client = UdpTestClient.Started(network.Connect);
        // With this loss rate, a single round would often lose nothing. Over 100 rounds the losses
        // hit different steps of rejecting, opening and closing.
        for (int i = 0; i < 100; i++)
        {
            server.AcceptsConnections = () => false;
            Task rejected = client.ConnectAsync(server.LocalEndpoint!);
            // Null counts as finished too, because the client may already have let go of the
            // rejected connection.
            network.RunUntil(() => client.Connection?.Status is null or UdpConnectionStatus.Disconnected);
            var rejection = await Assert.ThrowsAsync<ConnectionException>(() => rejected);
            Assert.Equal("The other peer rejected the connection", rejection.Message);

            server.AcceptsConnections = () => true;
            Task opening = client.ConnectAsync(server.LocalEndpoint!);
            // The same server serves all rounds, so its collection may still hold closed
            // connections of earlier ones. This is why only connected ones are considered here and
            // below.
            network.RunUntil(() => server.Connections.Values.Any(connection => connection.Connected));
            await opening;

            UdpConnection closing = i % 2 == 0 ? client.Connection! : server.Connections.Values.Single(connection => connection.Connected);
            Task closed = closing.CloseAsync();
            network.RunUntil(() => closing.Status == UdpConnectionStatus.Disconnected);
            await closed;
            // The event is seen from the client: in round 0 the client closes and reads
            // ClosedByThisPeer, in round 1 the server closes and the client reads
            // ClosedByOtherPeer.
            Assert.Equal("closed: " + (i % 2 == 0 ? "ClosedByThisPeer" : "ClosedByOtherPeer"), client.Events.Last());
        }
        // A timeout here would mean that a lost disconnect was never repeated and the server
        // merely gave up waiting.
        Assert.DoesNotContain(DisconnectReason.Timeout, server.Closes);
    }

    [Fact]
    public void Data_that_arrives_before_the_connect_response_is_not_acknowledged_so_that_it_is_sent_again()
    {
        var network = new SimulatedNetwork();
        // No server runs at this address. The test plays its part by sending datagrams from it.
        var server = new IPEndPoint(IPAddress.Loopback, 9000);
        using UdpTestClient client = UdpTestClient.Started(network.Connect);
        _ = client.ConnectAsync(server);
        IPEndPoint local = client.LocalEndpoint!;

        // A data message with sequence number 0 and the body 0x41, which is "A".
        network.Send(server, local, Hex("68 90 0000 41"));
        network.RunFor(1);
        Assert.Single(network.Sent); // only the connect request, without an acknowledgement of the data
        // Now the connect response arrives, followed by the same data with the same sequence
        // number. If the client had remembered the early copy as received, it would drop this one
        // as a duplicate and the message would be lost.
        network.Send(server, local, Hex("60 10 0000"));
        network.Send(server, local, Hex("68 90 0000 41"));
        network.RunFor(1);
        Assert.Equal("A"u8.ToArray(), Assert.Single(client.Messages).Body);
    }

    [Fact]
    public async Task Messages_that_wait_for_earlier_acknowledgements_are_cancelled_when_the_connection_closes()
    {
        var pair = new UdpPair();
        // Nothing arrives from here on, so no send can be acknowledged and the connection must run
        // into its timeout.
        pair.Network.GetDelays = _ => [];
        Task[] sends = [.. Enumerable.Range(0, 100).Select(_ => pair.Client.SendAsync([1]))];
        // Up to 64 messages may be unacknowledged at once. Their sends complete immediately, and
        // the other 36 wait for a free place.
        Assert.Equal(64, sends.Count(send => send.IsCompletedSuccessfully));

        pair.Network.RunUntil(() => pair.Client.Connection?.Connected != true);
        // WhenAll ends as cancelled only if no task has failed with another exception, so this
        // checks all waiting sends. The time limit turns a send that never ends into a failure
        // instead of a hang.
        await Assert.ThrowsAsync<TaskCanceledException>(() => Task.WhenAll(sends).WaitAsync(Eventually.Timeout));
        // This need not be the last event, because another thread may still report the client's status.
        await Eventually.True(() => pair.Client.Events.Contains("closed: Timeout"));
    }

    [Fact]
    public void A_long_message_does_not_overflow_the_receive_buffer_of_the_socket()
    {
        var pair = new UdpPair();
        // Large datagrams are the hard case: a limit that counts only datagrams would let a few
        // dozen of them add up to megabytes.
        pair.Network.RunUntil(() => pair.Client.Connection!.Mtu > 60_000);
        pair.Network.GetDelays = _ => [10];
        _ = pair.Client.SendAsync(new byte[3_000_000]);
        // No time has passed since the send, so this is what the client sends before any
        // acknowledgement can arrive. With more than 60,000 bytes in a full datagram, three fit
        // below the upper bound and four do not.
        Assert.InRange(pair.SentByClient(MessageType.UserData).Sum(datagram => datagram.Length), 100_000, 212_992);
        // The rest must follow as acknowledgements come in, so the limit only delays the message.
        pair.Network.RunUntil(() => pair.Client.Messages.Count == 1);
    }

    [Fact]
    public void One_lost_ping_does_not_change_the_average_latency()
    {
        var pair = new UdpPair(client => client.AutoMtuExpand = false, configureNetwork: network => network.GetDelays = _ => [20]);
        pair.Network.RunFor(1500);
        int? average = pair.Client.Statistics!.AvgLatency;
        int lost = 0;
        // The counter is increased only for pings, because && skips it for other datagrams. So
        // exactly the first ping is lost.
        pair.Network.GetDelays = datagram => datagram[1] >> 4 == (int)MessageType.Ping && lost++ == 0 ? [] : [20];
        // A round trip takes 40 ms, so a latency above 1000 shows that the waiting time for the
        // lost ping was counted. It may appear in Latency, but must not spoil the average.
        pair.Network.RunUntil(() => pair.Client.Statistics.Latency > 1000);
        Assert.Equal(average, pair.Client.Statistics.AvgLatency);
    }

    [Fact]
    public void The_latency_is_measured_even_if_it_is_longer_than_the_ping_interval()
    {
        // Each direction takes 600 ms, so a round trip takes 1200. Several pings can then be under
        // way at once, and each pong must be matched with its own ping.
        var pair = new UdpPair(client => client.AutoMtuExpand = false, configureNetwork: network => network.GetDelays = _ => [600]);
        pair.Network.RunFor(30_000);
        // If there is no average at all, 0 fails the range check.
        Assert.InRange(pair.Client.Statistics!.AvgLatency ?? 0, 1200, 1210);
        Assert.InRange(pair.ServerConnection.Statistics.AvgLatency ?? 0, 1200, 1210);
    }

    [Fact]
    public void A_connection_closes_if_the_network_no_longer_delivers_datagrams_of_the_agreed_size()
    {
        var pair = new UdpPair();
        pair.Network.RunUntil(() => pair.Client.Connection!.Mtu > 2000);
        // Shrinks the path after both sides have settled on more than 2000 bytes. Short datagrams
        // such as pings still pass, so the connection does not look dead.
        pair.Network.LongestDatagram = 1400;
        // Split according to the agreed size, the message contains datagrams above 1400 bytes,
        // which are lost however often they are sent.
        _ = pair.Client.SendAsync(new byte[5000]);
        pair.Network.RunUntil(() => pair.Client.Events.Contains("closed: Error"));
    }

    [Fact]
    public void A_client_ignores_datagrams_from_other_addresses_than_its_server()
    {
        var pair = new UdpPair();
        // Uses 64 different sequence numbers, so that the datagrams are not ignored merely because
        // one fixed number happens to be unexpected.
        for (byte number = 0; number < 64; number++)
            pair.Network.Send(Attacker, pair.Client.LocalEndpoint!, [0x60, 0x40, number, 0]);
        pair.Network.RunFor(100);
        Assert.True(pair.Client.Connection!.Connected);
    }

    [Theory]
    [InlineData("FEFF07 00")]
    [InlineData("FEFFFFFF0F 00")]
    [InlineData("FFFFFFFF7F 00")] // the size in the response is not a valid number
    public void An_MTU_response_cannot_increase_the_datagram_size_beyond_the_requested_size(string answer)
    {
        var log = new LogRecorder();
        // Losing every datagram above 600 bytes keeps the real MTU tests from succeeding. A larger
        // MTU could then come only from the forged answer below.
        var pair = new UdpPair(
            client => client.LogManager = new LogManager(LogSeverity.ERROR, log),
            configureNetwork: network => network.GetDelays = datagram => datagram.Length > 600 ? [] : [0]);
        pair.Network.RunFor(100);
        pair.Network.Send(pair.Server.LocalEndpoint!, pair.Client.LocalEndpoint!, Hex("00 70 0000" + answer));
        pair.Network.RunFor(100);
        // The size stays at its initial value, and the empty log shows that even the invalid
        // number is not treated as an error.
        Assert.Equal(508, pair.Client.Connection!.Mtu);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void Requests_from_forged_addresses_get_only_short_responses_and_are_soon_forgotten()
    {
        var network = new SimulatedNetwork();
        var log = new LogRecorder();
        using UdpEchoServer server = UdpEchoServer.Listening(settings =>
        {
            network.Connect(settings);
            settings.LogManager = new LogManager(LogSeverity.INFO, log);
        });
        // Each i gives another sender address, so the server sees 5000 clients that each send a
        // connect request of 4 bytes and a data message of 504 bytes.
        for (int i = 0; i < 5000; i++)
        {
            var from = new IPEndPoint(0x0A000000 + i, 5000);
            network.Send(from, server.LocalEndpoint!, Hex("60 00 0000"));
            network.Send(from, server.LocalEndpoint!, [.. Hex("60 90 0100"), .. new byte[500]]);
        }
        network.RunFor(1);
        // The server keeps 4096 unproved connections at most, so 904 of the 5000 requests do not
        // get a place.
        Assert.Equal(4096, server.Connections.Count);

        network.RunFor(6000);
        Assert.Empty(server.Connections);
        // Each response is a bare header of 4 bytes. Even 12 per address make 48 bytes for 508
        // received, so the server cannot be used to flood a forged address.
        Assert.InRange(network.Sent.Count, 5000, 5000 * 12);
        Assert.All(network.Sent, sent => Assert.Equal(4, sent.Datagram.Length));
        // The line about listening is the only one, so forged requests cannot fill the log either.
        Assert.Contains("Listening on", Assert.Single(log.Lines));
    }

    [Fact]
    public void A_server_accepts_data_only_after_the_client_has_proved_its_address()
    {
        var network = new SimulatedNetwork();
        using UdpEchoServer server = UdpEchoServer.Listening(network.Connect);
        void SendFromNewClient(string hex) => network.Send(Attacker, server.LocalEndpoint!, Hex(hex));
        string GetResponses() => string.Join(' ', network.Sent.Select(sent => Convert.ToHexString(sent.Datagram)));

        SendFromNewClient("60 00 0000");
        SendFromNewClient("60 90 0100 41");
        network.RunFor(1);
        // The connect response, then an acknowledgement of message 1. The data is not echoed yet,
        // so the server holds it back.
        Assert.Equal("60100000 60800100", GetResponses());

        SendFromNewClient("60 80 0000"); // acknowledges the connect response, so the server sends its ping
        network.RunFor(1);
        byte[] ping = network.Sent[^1].Datagram;
        Assert.Equal((3, 0x20, false), (network.Sent.Count, ping[1], server.Connections.Values.Single().Connected));

        // The pong repeats the two number bytes of the ping. Only someone who receives datagrams
        // at the claimed address can know them.
        network.Send(Attacker, server.LocalEndpoint!, [0, 0x30, ping[2], ping[3]]);
        network.RunFor(1);
        // The proof releases the message that was held back, and its echo follows without the
        // client sending it again.
        Assert.EndsWith("6090010041", GetResponses());
    }

    [Fact]
    public void Pings_do_not_keep_a_closing_connection_alive()
    {
        var pair = new UdpPair();
        UdpConnection connection = pair.ServerConnection;
        // The client's answer to the disconnect is lost, while pings and pongs still show that it
        // is alive.
        pair.Network.GetDelays = datagram => datagram[0] == 0 ? [0] : []; // only pings, pongs and MTU tests arrive
        _ = connection.CloseAsync();
        pair.Network.RunFor(4900);
        // Still closing after 4900 ms and closed after 5100, so the limit lies at about 5 seconds
        // although pings arrive all the time.
        Assert.Equal(UdpConnectionStatus.Disconnecting, connection.Status);
        pair.Network.RunFor(200);
        Assert.Equal(UdpConnectionStatus.Disconnected, connection.Status);
    }

    [Theory]
    [InlineData(50, 0)]
    [InlineData(50, 0.1)]
    [InlineData(600, 0.1)] // a datagram that is lost three times in a row is sent again after 14 s
    public void All_messages_that_were_sent_before_a_disconnect_arrive(int delay, double loss)
    {
        var pair = new UdpPair(client => client.AutoMtuExpand = false, configureNetwork: network => network.GetDelays = _ => [delay]);
        UdpConnection connection = pair.ServerConnection;
        // Lets the server learn the true round trip first, because losses begin only after this
        // line.
        pair.Network.RunUntil(() => connection.Statistics.AvgLatency == 2 * delay);
        pair.Network.GetDelays = _ => pair.Network.Random.NextDouble() < loss ? [] : [delay];
        _ = connection.SendMessageAsync(new UdpRawMessage(Raw(new byte[3_000_000]), DeliveryType.ReliableOrdered, 0));
        // The close is requested while most of the 3 MB still waits to be sent. It must let the
        // message finish, including the datagrams that are sent again.
        _ = connection.CloseAsync();
        pair.Network.RunUntil(() => connection.Status == UdpConnectionStatus.Disconnected, atMost: 3_000_000);
        // Exactly one reason, and neither a timeout nor an error: the server finished the close in
        // the regular way.
        Assert.Equal([DisconnectReason.ClosedByThisPeer], pair.Server.Closes);
        Assert.Single(pair.Client.Messages);
    }

    [Theory]
    [InlineData(0x60, 0x80)] // the client acknowledges only one datagram at a time
    [InlineData(0x00, 0x20)] // the client sends pings, but acknowledges nothing
    public void A_slow_client_can_delay_a_disconnect_only_for_a_limited_time(byte channel, byte type)
    {
        var pair = new UdpPair();
        (UdpConnection connection, IPEndPoint client) = (pair.ServerConnection, pair.Client.LocalEndpoint!);
        // Silences the real client, so that only the datagrams written below reach the server.
        pair.Network.GetDelays = _ => [];
        for (int i = 0; i < 100; i++)
            _ = connection.SendMessageAsync(new UdpRawMessage(Raw([1]), DeliveryType.ReliableOrdered, 0));
        _ = connection.CloseAsync();

        byte sequence = 0;
        // The bound of 20 ends the loop if the connection never closes, and the range check then
        // fails.
        while (connection.Status == UdpConnectionStatus.Disconnecting && sequence < 20)
        {
            // The delay is chosen when a datagram is sent, so only this one gets through before
            // the network goes silent again.
            pair.Network.GetDelays = _ => [0];
            pair.Network.Send(client, pair.Server.LocalEndpoint!, [channel, type, ++sequence, 0]);
            pair.Network.GetDelays = _ => [];
            pair.Network.RunFor(4000);
        }
        // A datagram arrives every 4 seconds, which is more often than the limit of about 5
        // seconds for a silent client. The close must still end within 10 rounds, or 40 seconds,
        // but not before the third.
        Assert.InRange(sequence, 3, 10);
    }

    [Fact]
    public void Many_incomplete_fragmented_messages_need_little_memory_and_finally_close_the_connection()
    {
        var pair = new UdpPair();
        void SendFirstFragment(int group)
        {
            byte low = (byte)group;
            byte high = (byte)(group >> 8);
            // After the header come the group, the index 0 and the count 0xFFFF, each with the low
            // byte first. So each datagram of 11 bytes announces a message of 65,535 fragments.
            // The group also serves as the sequence number: group 300 is 0x2C, 0x01 in both
            // places.
            byte[] fragment = [0x5A, 0x90, low, high, low, high, 0, 0, 0xFF, 0xFF, 0x41];
            pair.Network.Send(pair.Client.LocalEndpoint!, pair.Server.LocalEndpoint!, fragment);
            pair.Network.RunFor(0);
        }

        // Counts only this thread, which works because the simulated network runs the server's
        // code on the thread that calls RunFor.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int group = 0; group < 100; group++)
            SendFirstFragment(group);
        // Allows 10,000 bytes per group. A table with 8 bytes for each announced fragment would
        // take over 500,000, so memory must grow with what has arrived and not with what is
        // announced.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1_000_000);
        Assert.True(pair.ServerConnection.Connected);

        for (int group = 100; group < 16_000; group++)
            SendFirstFragment(group);
        Assert.Equal([DisconnectReason.Error], pair.Server.Closes);
    }

    [Fact]
    public void Messages_of_a_client_without_a_proved_address_are_limited_but_not_lost()
    {
        // Pings take 500 ms and all else takes 1 ms. The client is thus connected long before its
        // pong can prove its address to the server.
        var network = new SimulatedNetwork { GetDelays = datagram => datagram[1] >> 4 == (int)MessageType.Ping ? [500] : [1] };
        using UdpEchoServer server = UdpEchoServer.Listening(network.Connect);
        using UdpTestClient client = UdpTestClient.Started(network.Connect);
        _ = client.ConnectAsync(server.LocalEndpoint!);
        network.RunUntil(() => client.Connection!.Connected);
        for (int i = 0; i < 50; i++)
            _ = client.SendAsync([(byte)i, .. new byte[4000]], DeliveryType.ReliableOrdered, 2);

        network.RunFor(400);
        // The 50 messages have 200,050 bytes together. Before the proof the server acknowledges
        // only a part, roughly 70,000 bytes at most, and the rest stays with the client.
        Assert.InRange(client.Connection!.Backlog.Unacknowledged, 130_000, 200_000);
        network.RunUntil(() => client.Messages.Count == 50);
        Assert.Equal(Enumerable.Range(0, 50), client.Messages.Select(message => (int)message.Body[0]));
    }

    [Theory]
    [InlineData(5)] // a complete message that is too long
    [InlineData(20)] // an incomplete message that is too long
    [InlineData(0)] // short messages that the server must keep, because an earlier message is missing
    public void A_connection_that_sends_too_much_data_is_closed(byte fragments)
    {
        var pair = new UdpPair(configureServer: server => server.MaxMessageSize = 2000);
        for (int i = 0; i < 9; i++)
        {
            // Each datagram carries 490 bytes, and 2000 are allowed. With 5 fragments, the message
            // is complete at 2450 bytes; with 20, the fifth fragment already exceeds the limit.
            // With 0, the numbers start at 1, so the server waits for message 0 and must keep up
            // to 4410 bytes.
            byte[] head = fragments > 0 ? [0x4E, 0x90, (byte)i, 0, 0, 0, (byte)i, 0, fragments, 0] : [0x6C, 0x90, (byte)(i + 1), 0];
            pair.Network.Send(pair.Client.LocalEndpoint!, pair.Server.LocalEndpoint!, [.. head, .. new byte[490]]);
        }
        pair.Network.RunFor(5);
        Assert.Equal([DisconnectReason.Error], pair.Server.Closes);
    }

    [Fact]
    public void A_connection_is_closed_if_the_other_side_does_not_acknowledge_a_large_amount_of_data()
    {
        var pair = new UdpPair();
        // The data arrives but its acknowledgements are lost, so all 17 MB stay in the server's
        // backlog. Only 5 ms pass, too few for a timeout to be the cause.
        pair.Network.GetDelays = datagram => datagram[1] >> 4 == (int)MessageType.DeliveryAck ? [] : [0];
        for (int i = 0; i < 17; i++)
            _ = pair.ServerConnection.SendMessageAsync(new UdpRawMessage(Raw(new byte[1_000_000]), DeliveryType.ReliableOrdered, 1));
        pair.Network.RunFor(5);
        Assert.Equal([DisconnectReason.Error], pair.Server.Closes);
    }

    [Fact]
    public async Task A_message_that_needs_too_many_fragments_is_rejected()
    {
        var pair = new UdpPair(client => client.AutoMtuExpand = false);
        // With a fixed MTU of 508, a fragment has 10 bytes of headers and 498 of data. One byte
        // more than 65,535 full fragments needs a 65,536th, which the two bytes of the count
        // cannot express.
        await Assert.ThrowsAsync<ArgumentException>(() => pair.Client.SendAsync(new byte[65535 * 498 + 1]));
    }

    [Theory]
    [InlineData(ContextSynchronizationMode.Send)]
    [InlineData(ContextSynchronizationMode.Post)]
    public async Task A_slow_receiver_slows_the_sender_down(ContextSynchronizationMode mode)
    {
        // Not set yet, so the first handler blocks until the test opens the gate.
        using var gate = new ManualResetEventSlim();
        var server = new Listener(new UdpConfigurationServer { MaxMessageSize = 50_000, ContextSynchronizationMode = mode }, gate);
        server.Start();
        server.Listen("127.0.0.1", 0);
        using UdpTestClient client = UdpTestClient.Started();
        await client.ConnectAsync(server.LocalEndpoint!);
        for (int i = 0; i < 1000; i++)
            _ = client.SendAsync(new byte[400]);

        await Task.Delay(300);
        // 1000 messages of 400 bytes with headers of 4 bytes make 404,000. At least about half
        // must still be unacknowledged, which shows that the server stops accepting data while its
        // handler is blocked.
        Assert.InRange(client.Connection!.Backlog.Unacknowledged, 200_000, 404_000);
        gate.Set();
        // Slowing down must not lose anything: once the gate is open, all messages arrive.
        await Eventually.True(() => server.Received == 1000);
        server.Shutdown();
    }

    private sealed class Listener(UdpConfigurationServer configuration, ManualResetEventSlim gate) : UdpServer(configuration)
    {
        public int Received { get; private set; }

        protected override UdpConnection CreateConnection() => new Connection(this);

        private void Receive(UdpRawMessage message)
        {
            gate.Wait();
            // The handler owns the message and must release it. Counting comes last, so a counted
            // message is completely handled.
            message.Dispose();
            Received++;
        }

        private sealed class Connection(Listener server) : UdpConnection(server)
        {
            protected override void OnMessageReceived(UdpRawMessage message) => server.Receive(message);
        }
    }
}
