/*
 * Checks the rules of a server room: what its players are told, who may join, what the backend
 * hears and when the room ticks or is deleted. Each test creates its own `RoomHost` and uses
 * `ReportLog` as the connection of a player, which turns messages into short lines that are
 * compared as lists, including their order. Messages to players are recorded during the call that
 * causes them, but reports to the backend run in the background, so those tests wait with
 * `Eventually`.
 */
using Google.Protobuf.WellKnownTypes;
using Tarnel.Networking;
using Tarnel.Rpc;
using Tarnel.Rpc.Payload;
using Tarnel.Tests;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>Tests a server's room with players whose connections only record the received messages.</summary>
public class ServerRoomTests
{
    /// <summary>
    /// The content of a result does not matter here, because `RoomHost` reports just the ids of the
    /// players.
    /// </summary>
    private static readonly Empty Result = new();

    [Fact]
    public void A_new_player_receives_the_whole_room_state_and_all_other_players_only_the_changes()
    {
        var host = new RoomHost();
        var first = new ReportLog();
        var second = new ReportLog();

        // Set before anyone joins, so it reaches both players as part of the room state and not as
        // a change.
        host.Room.KvCollection[1] = "early";
        NetworkPlayer one = host.Admit(1, first);
        one.KvCollection[2] = "armed";
        NetworkPlayer two = host.Admit(2, second);
        host.Room.KvCollection[1] = "late";
        two.KvCollection.Remove(0);
        // Remote methods are found by name or by number: "Shout" sends a text to everyone in the
        // room, including the sender, and 7 is `Leave`, which kicks the caller.
        host.Room.ExecuteRpc("Shout", two, "hello");
        host.Room.ExecuteRpc(7, two);
        // Neither list below contains this change, because the player has already been kicked.
        two.KvCollection[3] = "no other player is in the room";
        // `ReportLog` does not close anything when it is kicked, so the test does the cleanup that
        // a real connection does on closing.
        two.LeftCleanUp();

        Assert.Equal(
            [
                "room with 1(0), properties 1", "player 1: Added 2",
                "joined 2(0)", "Changed 1", "player 2: Removed 0", "OnMessage 2: hello", "left 2",
            ],
            first.Lines);
        Assert.Equal(
            [
                "room with 1(0 2) 2(0), properties 1", "Changed 1", "player 2: Removed 0", "OnMessage 2: hello", "kicked: as you wish",
            ],
            second.Lines);
    }

    [Fact]
    public void Rejecting_a_player_throws_an_exception_with_the_reason_and_leaves_the_room_unchanged()
    {
        // The first report never completes, which keeps the later deletion waiting and the room in
        // the status Deleting.
        var host = new RoomHost(maxPlayers: 2) { OnRegister = _ => new TaskCompletionSource().Task };
        var log = new ReportLog();
        NetworkPlayer inside = host.Admit(1, log);
        log.Lines.Clear();

        host.Room.AcceptsPlayers = player => player.Id != 5;
        NetworkPlayer unwanted = host.CreatePlayer(5, new ReportLog());
        AssertRejected(host, unwanted, ConnectionCloseReason.RoomRejectedConnection, "Room rejected connection");

        NetworkPlayer duplicate = host.CreatePlayer(1, new ReportLog());
        AssertRejected(host, duplicate, ConnectionCloseReason.RoomRejectedConnection, "Player with id 1 already exists");
        // The room holds another player under id 1. Cleaning up the rejected duplicate must fail
        // instead of removing that player, which the last assertion confirms.
        Assert.Throws<ArgumentException>(duplicate.LeftCleanUp);

        NetworkPlayer gone = host.CreatePlayer(6, new ReportLog());
        gone.LeftCleanUp();
        AssertRejected(host, gone, ConnectionCloseReason.RoomRejectedConnection, "Player[id=6] has already left");

        // The computer player takes the second of two places, so the next player finds the room
        // full.
        Assert.Equal(-1, host.Room.AddAiPlayer().Id);
        AssertRejected(host, host.CreatePlayer(3, new ReportLog()), ConnectionCloseReason.RoomIsFull, "Room is full");

        host.Room.Delete();
        AssertRejected(host, host.CreatePlayer(4, new ReportLog()), ConnectionCloseReason.RoomWrongStatus,
            "Wrong room status: Deleting, expected: Active");
        // The player inside hears of the computer player but of none of the rejected ones. The
        // parentheses are empty because a `Robot` sets no properties.
        Assert.Equal(["joined -1()"], log.Lines);
        Assert.Same(inside, host.Room.Players[1]);
    }

    [Fact]
    public void A_player_who_leaves_while_joining_is_removed_from_the_room_again()
    {
        var host = new RoomHost();
        NetworkPlayer brief = host.CreatePlayer(1, new ReportLog());
        // The cleanup runs as the `done` callback, while the join is still in progress. The events
        // must still come in the order joined, left, and the room must work normally for player 2.
        host.Room.JoinPlayer(brief, done: brief.LeftCleanUp);
        host.Admit(2, new ReportLog()).LeftCleanUp();
        Assert.Equal(["1 joined", "1 left", "2 joined", "2 left"], host.Room.Events);
    }

    [Fact]
    public void A_room_is_full_with_255_players_because_their_number_must_fit_into_one_byte()
    {
        // The room allows 1000 players, but 254 computer players and one network player already
        // reach the limit of 255. It is the same limit that applies to the player list of a
        // message.
        var host = new RoomHost(maxPlayers: 1000);
        for (int i = 0; i < 254; i++)
            host.Room.AddAiPlayer();
        host.Admit(1, new ReportLog());
        AssertRejected(host, host.CreatePlayer(2, new ReportLog()), ConnectionCloseReason.RoomIsFull, "Room is full");
    }

    [Fact]
    public async Task The_backend_receives_all_reports_about_a_room_in_order_until_the_room_is_deleted()
    {
        var host = new RoomHost();
        var slow = new TaskCompletionSource();
        // Holds back the first report, so that everything the test does next has to queue up
        // behind it.
        host.OnRegister = report => report == "1 players" ? slow.Task : Task.CompletedTask;
        var log = new ReportLog();
        NetworkPlayer player = host.Admit(1, log);
        await Eventually.True(() => host.Register.Count == 1);

        host.Room.Hide();
        // The room is already private, so this second call adds no report.
        host.Room.Hide();
        host.Room.Save(new RoomResult(player, Result));
        // Player 1 already has a result, so the whole call fails. The result of player 2 is not
        // kept either: saving it alone succeeds on the next line and is reported once.
        Assert.Throws<ArgumentException>(() => host.Room.Save(new RoomResult(host.CreatePlayer(2, log), Result), new(player, Result)));
        host.Room.Save(new RoomResult(host.CreatePlayer(2, log), Result));
        host.Room.Delete();
        Assert.Equal("Room already deleted", Assert.Throws<InvalidOperationException>(host.Room.Delete).Message);
        // The deletion has begun, but one report has reached the backend so far, and the room
        // stays registered until the queue is done.
        Assert.Equal((1, true, RoomStatus.Deleting), (host.Register.Count, host.IsRegistered, host.Room.Status));

        slow.SetResult();
        await Eventually.True(() => host.Room.Players.Count == 0);
        Assert.Equal(["1 players", "1 players, private", "results of 1", "results of 2", "deleted"], host.Register);
        Assert.Equal([RoomStatus.Deleting, RoomStatus.Deleted], host.Room.Statuses);
        // The players are kicked at the end of the deletion, without a reason. Their departure
        // causes no further report.
        Assert.Equal((false, "kicked: "), (host.IsRegistered, log.Lines[^1]));
    }

    [Fact]
    public async Task Saving_a_result_fails_after_the_connection_to_the_backend_was_lost()
    {
        var host = new RoomHost { OnRegister = _ => throw new FormatException("no backend") };
        NetworkPlayer player = host.Admit(1, new ReportLog());
        // The report fails in the background, so the error has to arrive before `Save` can refuse.
        await Eventually.True(() => host.Room.RoomSynchronizationException is not null);

        Exception error = Assert.Throws<InvalidOperationException>(() => host.Room.Save(new RoomResult(player, Result)));
        Assert.Equal("no backend", error.InnerException?.Message);
        Assert.Equal(MethodEnum.Update, host.Room.RoomSynchronizationException!.Method);
        // The result was refused before it reached the backend, so the failed update remains the
        // sole report.
        Assert.Equal(["1 players"], host.Register);
    }

    [Fact]
    public void A_room_is_updated_at_its_interval_and_deleted_after_an_error()
    {
        int ticks = 0;
        var host = new RoomHost();
        host.Room.OnTick = () => ticks++;
        // The 101 calls happen at 0, 10, ... 1000 ms. A tick at 0 and then one every 100 ms makes
        // 11.
        for (int i = 0; i <= 100; i++)
        {
            host.Room.RoomTickInternal();
            host.Time.Advance(TimeSpan.FromMilliseconds(10));
        }
        Assert.Equal(11, ticks);

        host.Room.OnTick = () => throw new FormatException("broken rule");
        host.Time.Advance(TimeSpan.FromMilliseconds(100));
        host.Room.RoomTickInternal();
        // The deletion continues in the background and may add a second status, so the test looks
        // at the first one.
        Assert.Equal(RoomStatus.Deleting, host.Room.Statuses[0]);
        Assert.Contains(host.Log.Errors, line => line.StartsWith("Unhandled exception in TestRoom.RoomTick(): ", StringComparison.Ordinal));
    }

    private static void AssertRejected(RoomHost host, NetworkPlayer player, ConnectionCloseReason reason, string message)
    {
        // Calls `JoinPlayer` directly, because `Admit` would first kick a player with the same id
        // and so hide the rejection of duplicates.
        var rejection = Assert.Throws<RoomJoinRejectedException>(() => host.Room.JoinPlayer(player));
        Assert.Equal((reason, message), (rejection.Reason, rejection.Message));
    }

    /// <summary>Records the messages to a player in a short form.</summary>
    private sealed class ReportLog : IRealtimeConnectionServer
    {
        public List<string> Lines { get; } = [];

        public Task SendMessage(ITarnelMessage message, DeliveryType deliveryType, int channel)
        {
            Lines.Add(Describe(message));
            return Task.CompletedTask;
        }

        public Task Kick(string reason)
        {
            Lines.Add($"kicked: {reason}");
            return Task.CompletedTask;
        }

        /// <summary>
        /// The order of the cases matters: a change with added players is described by these alone,
        /// then come removed players, and the properties are shown if there are neither. An unknown
        /// message throws, so it can't pass as a normal line.
        /// </summary>
        private static string Describe(ITarnelMessage message) => message switch
        {
            RoomInitialData room => $"room with {Describe(room.AddedPlayers)}, properties {Keys(room.KvChanges)}",
            RoomPropsChanged { AddedPlayers.Count: > 0 } change => $"joined {Describe(change.AddedPlayers)}",
            RoomPropsChanged { RemovedPlayers.Count: > 0 } change => $"left {change.RemovedPlayers[0].Id}",
            RoomPropsChanged change => Describe(change.KvChanges),
            PlayerPropsChanged change => $"player {change.Id}: {Describe(change.KvChanges)}",
            RemotingRequest call => $"{call.MethodKey} {call.Argument}",
            _ => throw new NotSupportedException(),
        };

        private static string Describe(IEnumerable<PlayerInfoAdd> players) =>
            string.Join(' ', players.Select(player => $"{player.Id}({Keys(player.KvChanges)})"));

        private static string Describe(KvChangesCollection changes) =>
            string.Join(' ', changes.Select(change => $"{change.ChangeType} {change.Key}"));

        private static string Keys(KvChangesCollection changes) => string.Join(' ', changes.Select(change => change.Key));
    }
}
