/*
 * Checks joining, the synchronization of room state, timeouts and protocol errors with
 * RealtimeClient instances and a RoomServer in one process. CreateClient starts a client for a
 * player id and adds it to clients, and JoinAsync connects it to the room of host. A test can set
 * OnHail of the server to replace its reaction to a client that asks to join. Packets take their
 * time, so effects on the other side are awaited with Eventually.True.
 */
using System.Collections.Concurrent;
using Cinderlot.Tests.Support;
using Microsoft.Extensions.Time.Testing;
using Tarnel.Networking;
using Tarnel.Networking.Udp;
using Tarnel.Tests;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Realtime;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>Tests clients and a room over a real UDP connection.</summary>
public sealed class RealtimeClientTests : IDisposable
{
    /// <summary>
    /// A frame in hex that completes the join of player 1 when it is sent once; a second one is a
    /// violation.
    /// </summary>
    private const string InitialData = "02 00 00 00 33221100554477668899AABBCCDDEEFF 04000000 01 0201000000000000";

    private readonly RoomHost host = new(maxPlayers: 60);
    private readonly RoomServer server;
    private readonly List<RealtimeClient> clients = [];
    private readonly RecordedLog log = new();

    public RealtimeClientTests() => server = RoomServer.Listening(host);

    public void Dispose()
    {
        // The clients go first, while the server they are connected to still exists.
        clients.ForEach(client => client.Shutdown());
        server.Dispose();
    }

    [Fact]
    public async Task A_player_who_joins_a_room_sees_its_changes_and_can_call_its_methods()
    {
        host.Room.KvCollection[1] = "early";
        RealtimeClient first = CreateClient(1);
        RealtimeClient second = CreateClient(2);
        ConcurrentQueue<string> ends = new();
        first.OnConnectionClosedEvent += args => ends.Enqueue($"{args.Reason}: {args.Message}");
        // The joins are awaited one after the other, which fixes the order of "1 joined" and "2
        // joined" in the expected events.
        await JoinAsync(first);
        await JoinAsync(second);

        TestClientRoom room = first.GetRoom<TestClientRoom>()!;
        host.Room.KvCollection.Remove(1);
        host.Room.Players[2].KvCollection[5] = 7;
        second.Room!.Send("Shout", "hello", DeliveryType.ReliableOrdered, channel: 0);
        // Waits for the last of the three changes, so that the kick below cannot end the
        // connection before they have arrived.
        await Eventually.True(() => room.Events.Contains("2: hello"));
        Assert.Equal((1, "player 1"), (room.LocalPlayer!.Id, room.LocalPlayer.KvCollection[0]));

        host.Room.Players[1].Kick("enough");
        await Eventually.True(() => ends.Count == 1);
        Assert.Equal(["1 joined", "2 joined", "room 1 gone", "2 5=7", "2: hello", "disconnected"], room.Events);
        Assert.Equal(["ConnectionResetByServer: No additional info found"], ends);
        await Eventually.True(() => second.GetRoom<TestClientRoom>()!.Events.Contains("1 left"));

        // The same client object can be used again after a kick. It then sees two players, itself
        // and the second one.
        await JoinAsync(first);
        Assert.Equal(2, first.Room!.Players.Count);
    }

    [Fact]
    public async Task Fifty_players_who_join_at_once_all_see_the_same_room_despite_constant_changes()
    {
        using var done = new CancellationTokenSource();
        // The writers start before the clients exist, so changes keep arriving while each client
        // receives its first copy of the room.
        Task[] writers = [.. Enumerable.Range(0, 4).Select(seed => Task.Run(() => ChangeEverything(seed, done.Token)))];

        // The remainder alternates between 0 and 1, so half of the clients use one synchronization
        // mode and half the other.
        RealtimeClient[] players = [.. Enumerable.Range(1, 50).Select(id => CreateClient(id,
            configuration => configuration.ContextSynchronizationMode = (ContextSynchronizationMode)(id % 2)))];
        await Task.WhenAll(players.Select(JoinAsync));
        await Task.Delay(100);
        await done.CancelAsync();
        // The writers must have stopped before the snapshot is taken, otherwise the expected text
        // would already be outdated.
        await Task.WhenAll(writers);

        string expected = RoomSnapshot.Of(host.Room);
        await Eventually.True(() => players.All(player => RoomSnapshot.Of(player.Room) == expected));
        Assert.All(players, player => Assert.Equal(UdpClientStatus.Connected, player.Status));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public async Task A_join_request_times_out_if_the_host_does_not_respond()
    {
        var time = new FakeTimeProvider();
        // The client runs on simulated time with a timeout of 5000 ms, so the test decides when it
        // expires.
        RealtimeClient client = CreateClient(1, configuration => (configuration.Time, configuration.ConnectionTimeout) = (time, 5000));
        var hailed = new TaskCompletionSource();
        // Only signals that the request has come and gives no answer to it.
        server.OnHail = _ => hailed.SetResult();
        Task join = JoinAsync(client);
        // Time may move only after the request has reached the host; earlier the timeout could hit
        // the connection setup.
        await hailed.Task;

        // Waits in each simulated second until the client has received a packet. The connection therefore does not time out, only the join
        // request.
        IConnectionStatistics statistics = client.Statistics!;
        // The limit of 60 simulated seconds ends the loop if the join request never times out.
        for (int second = 0; second < 60 && !join.IsCompleted; second++)
        {
            // Read before the clock moves, so that a packet caused by the step counts as new.
            long received = statistics.PacketsInTotal;
            time.Advance(TimeSpan.FromSeconds(1));
            await Eventually.True(() => join.IsCompleted || statistics.PacketsInTotal > received);
        }
        Assert.True(join.IsCompleted);
        await Assert.ThrowsAsync<TimeoutException>(() => join);

        // Restores the usual reaction, and the same client must then be able to join after its
        // timeout.
        server.OnHail = null;
        await JoinAsync(client);
        Assert.NotNull(client.Room);
    }

    [Fact]
    public async Task If_a_failed_attempt_to_join_ends_late_it_does_not_disconnect_a_player_who_joins_again()
    {
        // The outcome depends on timing, so the sequence is repeated with 20 new clients.
        for (int id = 1; id <= 20; id++)
        {
            RealtimeClient client = CreateClient(id);
            var again = new TaskCompletionSource<Task>();
            // Joins again from within the close event, while the first attempt may still be
            // ending. TrySetResult tolerates further close events, such as the one that a shutdown
            // may cause.
            client.OnConnectionClosedEvent += _ => again.TrySetResult(JoinAsync(client));
            server.OnHail = connection =>
            {
                // Removed before the connection closes, so that the second attempt gets the usual
                // reaction.
                server.OnHail = null;
                _ = connection.CloseAsync();
            };
            await Assert.ThrowsAsync<InvalidOperationException>(() => JoinAsync(client));
            // The inner await yields the task of the second join, the outer one waits for that
            // join to finish.
            await await again.Task;
            Assert.NotNull(client.Room);
        }
    }

    /// <summary>
    /// The first text is the expected part of an error line, or empty if the client must stay
    /// connected. The others are the frames that the host sends, in this order, when the client
    /// asks to join.
    /// </summary>
    [Theory]
    [InlineData("", InitialData)]
    [InlineData("", "01 02 00 02", InitialData)] // The client ignores calls that arrive before the room data
    [InlineData("Wrong state for RoomPropsChanged, we're not joined", "03 00 00 00")]
    [InlineData("Wrong state for PlayerPropsChanged", "04 0100000000000000 00")]
    [InlineData("Wrong state for OnRoomInitialData", InitialData, InitialData)]
    [InlineData("Player with id 1 not found in the room", InitialData, "04 0100000000000000 00")]
    [InlineData("Specified method is not supported", "05 33221100554477668899AABBCCDDEEFF 12000000 0100000000000000 00")]
    [InlineData("Wrong message type: 0", "00")]
    [InlineData("Wrong message type: 6", "06")]
    public async Task A_client_disconnects_if_the_host_violates_the_protocol(string problem, params string[] frames)
    {
        server.OnHail = connection => Array.ForEach(frames, connection.SendFrame);
        RealtimeClient client = CreateClient(1);
        Exception? failure = await Record.ExceptionAsync(() => JoinAsync(client));

        // If the room data is among the frames, the join succeeds and a violation only disconnects
        // the client later. Without it the join itself fails.
        Assert.Equal(frames.Contains(InitialData) ? null : "Connection closed prematurely", failure?.Message);
        if (problem != "") await Eventually.True(() => log.Errors.Any(line => line.Contains(problem)));
        await Eventually.True(() => client.Status == (problem == "" ? UdpClientStatus.Connected : UdpClientStatus.Disconnected));
    }

    private RealtimeClient CreateClient(long id, Action<RealtimeConfigurationClient>? configure = null)
    {
        var configuration = new RealtimeConfigurationClient
        {
            RoomFactory = new Factory(),
            PlayerCredentials = new Credentials(id, "for this room"),
            LogManagerNetwork = log.Manager,
            ConnectionTimeout = (int)Eventually.Timeout.TotalMilliseconds,
        };
        // Runs after the defaults and before the client is created, so a test can override a
        // setting in time.
        configure?.Invoke(configuration);
        var client = new RealtimeClient(configuration);
        client.Start();
        clients.Add(client);
        return client;
    }

    private Task JoinAsync(RealtimeClient client) => client.ConnectAsync(server.Endpoint, host.Room.Guid);

    private void ChangeEverything(int seed, CancellationToken done)
    {
        var random = new Random(seed);
        while (!done.IsCancellationRequested)
        {
            // Takes a copy, because players join while the writers run and the index chosen next
            // must fit a fixed list.
            RealtimePlayer[] players = [.. host.Room.Players.Values];
            // Draws from 0 to the number of players: 0 selects the room, and with three players 1
            // to 3 select players[0] to players[2].
            var properties = random.Next(players.Length + 1) is > 0 and var one ? players[one - 1].KvCollection : host.Room.KvCollection;
            // The five keys 10 to 14 stay clear of key 0, which holds the player's name, and
            // within the limit of 32 values.
            byte key = (byte)random.Next(10, 15);
            // One draw in four removes the key, which may be absent; the collection ignores that.
            if (random.Next(4) == 0) properties.Remove(key);
            else properties[key] = random.Next();
            Thread.Sleep(1);
        }
    }

    private sealed class Factory : IClientRoomFactory
    {
        public ClientGameRoom CreateRoom(ClientRoomCreationContext context) => new TestClientRoom(context);
    }
}
