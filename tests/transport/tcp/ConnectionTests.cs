/*
 * Tests single TCP connections between an EchoServer and a RawPeer, which sends and reads plain
 * bytes and can therefore produce broken, partial or joined frames. Two kinds of time are
 * involved: bytes travel through real sockets, while timeouts and simulated delays follow a fake
 * clock that moves only in AdvanceTime. That is why the tests wait with Eventually.True until
 * bytes have arrived before they move the clock or check a result.
 */
using System.Collections.Concurrent;
using Tarnel.Networking;
using Tarnel.Networking.Messages;
using Tarnel.Networking.Tcp;
using Tarnel.Networking.Tcp.Messages;
using static Tarnel.Tests.Bytes;

namespace Tarnel.Tests;

public class ConnectionTests
{
    /// <summary>
    /// After the type byte comes the size in groups of 7 bits, lowest first, where a set high bit
    /// announces another group. So 81 80 80 02 is 1 + 2 * 2^21 = 4194305, one more than 4 MiB, and
    /// FF FF FF FF 0F sets all 32 bits, which is -1 as an int.
    /// </summary>
    [Theory]
    [InlineData("00 8080808080", "Message header size exceeded 32 bits value")]
    [InlineData("00 8180808010 41", "Message header size exceeded 32 bits value")] // the size is 2^32 + 1, not 1
    [InlineData("00 FFFFFFFF0F", "A frame of -1 bytes")]
    [InlineData("00 81808002", "A frame of 4194305 bytes")]
    [InlineData("01 FFFFFF7F", "A frame of 268435455 bytes")] // the length of a keep-alive frame is limited, too
    [InlineData("00 00", "message")]
    [InlineData("0B 00", "message")]
    public async Task An_invalid_frame_closes_only_its_own_connection(string hex, string error)
    {
        using var server = EchoServer.Listening();
        (RawPeer honest, _) = await server.AcceptAsync();
        (RawPeer hostile, _) = await server.AcceptAsync();

        await hostile.SendAsync(Hex(hex));
        await hostile.ExpectDisconnectAsync();
        await Eventually.True(() => !server.Closes.IsEmpty);
        // Single also checks that the honest connection was not closed along with the other one.
        Assert.Contains(error, Assert.Single(server.Closes)!.Message);

        await honest.SendAsync(Frame([42]));
        Assert.Equal([42], await honest.ReadBodyAsync());
    }

    [Fact]
    public async Task Frames_of_parallel_senders_are_not_mixed_and_keep_the_order_of_each_sender()
    {
        using var server = EchoServer.Listening();
        (RawPeer peer, TcpConnection connection) = await server.AcceptAsync();
        const int senders = 4, each = 50;
        // The first byte names the sender and the others repeat the index. Lengths grow from 2
        // bytes for index 0 to 982 for index 49, so bytes from another frame would not go
        // unnoticed.
        byte[] Body(int sender, int index) => [(byte)sender, .. Enumerable.Repeat((byte)index, 1 + index * 20)];

        // Each sender starts all its messages without awaiting the one before, so their order
        // depends on the connection's queue alone.
        Task sending = Parallel.ForAsync(0, senders, async (sender, _) =>
            await Task.WhenAll(Enumerable.Range(0, each).Select(index => connection.SendMessageAsync(Raw(Body(sender, index))))));

        // Holds the next expected index for each sender. Frames of different senders may alternate
        // in any way.
        int[] next = new int[senders];
        for (int i = 0; i < senders * each; i++)
        {
            byte[] body = await peer.ReadBodyAsync();
            Assert.Equal(Body(body[0], next[body[0]]++), body);
        }
        // The peer may have the last frame before its send task has ended, so the totals are
        // compared only after this.
        await sending;
        Assert.Equal((senders * each, 0), (connection.Statistics.PacketsOutTotal, connection.SendQueueSize));
    }

    [Fact]
    public async Task Keep_alive_requests_are_answered_and_measure_the_latency()
    {
        using var server = EchoServer.Listening();
        (RawPeer peer, TcpConnection connection) = await server.AcceptAsync();
        await peer.SendAsync(Hex("01 00"));
        Assert.Equal(TcpMessage.KeepAliveResponse, await peer.ReadFrameAsync());

        server.AdvanceTime(1001);
        Assert.Equal(TcpMessage.KeepAliveRequest, await peer.ReadFrameAsync());
        // The answer 02 00 follows 70 ms after the request on the fake clock, which is exactly the
        // latency expected below.
        server.AdvanceTime(70);
        await peer.SendAsync(Hex("02 00"));
        await Eventually.True(() => connection.Statistics.InstantLatency == 70);
    }

    [Fact]
    public async Task A_connection_is_closed_ten_seconds_after_the_last_received_byte()
    {
        using var server = EchoServer.Listening();
        (RawPeer peer, TcpConnection connection) = await server.AcceptAsync();
        server.AdvanceTime(1001);
        server.AdvanceTime(8000);

        // Announces 0x64 = 100 bytes but brings only one, so the message stays incomplete. The
        // timeout must start again with any received byte, not just with a whole message.
        await peer.SendAsync(Hex("00 64 41")); // the start of a long message on a slow connection
        // The clock stands at 9001 ms here. If it moved on before the server had read these bytes,
        // the old deadline would pass; now the connection must last until 19,001 ms and close 1 ms
        // later.
        await Eventually.True(() => connection.Statistics.BytesInTotal == 3);
        server.AdvanceTime(10_000);
        Assert.True(connection.Connected);

        server.AdvanceTime(1);
        Assert.Equal("KeepAliveTimeout exceeded", Assert.IsType<TimeoutException>(Assert.Single(server.Closes)).Message);
    }

    [Fact]
    public async Task A_server_stops_reading_from_a_client_that_never_reads_and_finally_disconnects_it()
    {
        using var server = EchoServer.Listening(configuration => configuration.MaxSendQueueSize = 100_000);
        (RawPeer peer, TcpConnection connection) = await server.AcceptAsync();
        // About 60 MB, far more than the socket buffers take when the peer reads none of the
        // echoes.
        Task flood = peer.SendAsync([.. Enumerable.Repeat(Frame(new byte[10_000]), 6000).SelectMany(frame => frame)]);

        // Ten bodies of 10,000 bytes reach the limit of 100,000. The queue may exceed it slightly,
        // but would grow far beyond 15 if the server went on reading.
        await Eventually.True(() => connection.SendQueueSize >= 10);
        // The flood should not finish, so this gives the server 300 ms of real time to overfill
        // its queue.
        await Task.WhenAny(flood, Task.Delay(300));
        Assert.InRange(connection.SendQueueSize, 0, 15);

        await Eventually.True(() =>
        {
            server.AdvanceTime(5000);
            return !connection.Connected;
        });
        // The rest of the flood was still waiting to be written when the server disconnected, so
        // the write fails.
        await Assert.ThrowsAsync<IOException>(() => flood);
    }

    [Fact]
    public async Task Other_connections_are_served_between_the_frames_that_one_client_sends_in_a_single_packet()
    {
        var order = new ConcurrentQueue<string>();
        using var server = EchoServer.Listening(configuration => configuration.CreateScheduler = _ => new Observer(order));
        (RawPeer peer, _) = await server.AcceptAsync();
        server.WhenReceived = () =>
        {
            order.Enqueue("frame");
            Thread.Sleep(2);
        };

        await peer.SendAsync([.. Frame([1]), .. Frame([2])]);
        await Eventually.True(() => order.Count == 4);
        // Both frames arrive in one write. A server that handled its whole buffer in one turn
        // would record "turn", "frame", "frame".
        Assert.Equal(["turn", "frame", "turn", "frame"], order);
    }

    [Fact]
    public async Task Closing_a_connection_cancels_its_waiting_messages()
    {
        using var server = EchoServer.Listening();
        (RawPeer peer, TcpConnection connection) = await server.AcceptAsync();
        using RawPeer notReading = peer;
        // Too large for the socket buffers while the peer does not read, so this send stays in
        // progress and the next message has to wait behind it.
        Task stuck = connection.SendMessageAsync(Raw(new byte[30_000_000]));
        Task queued = connection.SendMessageAsync(Raw([1]));

        // Closing from several threads at once must still report a single closing, without an
        // exception.
        Parallel.For(0, 8, _ => connection.Close());

        // The message that was already being sent ends without an exception; only the one still in
        // the queue is cancelled.
        await stuck;
        await Assert.ThrowsAsync<ObjectDisposedException>(() => queued);
        Assert.Null(Assert.Single(server.Closes));
        var late = await Assert.ThrowsAsync<InvalidOperationException>(() => connection.SendMessageAsync(Raw([1])));
        Assert.EndsWith("is not established", late.Message);
    }

    [Fact]
    public async Task The_network_simulation_delays_both_received_and_sent_messages()
    {
        // The 200 ms are split in halves: received messages take effect after 100 ms, and the
        // answers leave 100 ms later.
        using var server = EchoServer.Listening(configuration => configuration.ConnectionSimulation = new ConnectionSimulation(200, 0));
        (RawPeer honest, TcpConnection connection) = await server.AcceptAsync();
        (RawPeer hostile, TcpConnection failing) = await server.AcceptAsync();
        using RawMessage unsent = Raw([9]);
        // An empty message, which is invalid, and a keep-alive request. Both are counted on
        // arrival, but the error closes the connection only when the delay is over.
        await hostile.SendAsync(Hex("00 00 01 00"));
        await honest.SendAsync([.. Frame([1]), .. Frame([2]), 0x01, 0x00]);
        await Eventually.True(() => connection.Statistics.PacketsInTotal == 3 && failing.Statistics.PacketsInTotal == 2);

        server.AdvanceTime(99);
        // Sent at 99 ms, so it is still being delayed when the invalid message closes the
        // connection at 100 ms.
        Task waiting = failing.SendMessageAsync(unsent);
        server.AdvanceTime(1);
        await Assert.ThrowsAsync<ObjectDisposedException>(() => waiting);

        server.AdvanceTime(99);
        // At 199 ms neither the echoes nor the keep-alive answer may have left.
        Assert.Equal(0, connection.Statistics.BytesOutTotal);
        server.AdvanceTime(1);
        Assert.Equal([1], await honest.ReadBodyAsync());
        Assert.Equal([2], await honest.ReadBodyAsync());
    }

    /// <summary>
    /// Records each turn and then reads at once on the calling thread, so that "turn" stands
    /// directly before the frames read in it. Scheduling a task here throws, because the test
    /// expects reads only through ReadAsync.
    /// </summary>
    private sealed class Observer(ConcurrentQueue<string> order) : ConnectionScheduler
    {
        public override ValueTask ReadAsync(Action read)
        {
            order.Enqueue("turn");
            read();
            return default;
        }

        protected override void QueueTask(Task task) => throw new NotSupportedException();
        protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => throw new NotSupportedException();
        protected override IEnumerable<Task> GetScheduledTasks() => throw new NotSupportedException();
    }
}
