/*
 * Records what a client sees of a room and makes the state of both sides comparable.
 * `TestClientRoom` writes the calls of its own handlers and those of its players into one queue,
 * which keeps their common order and can be read while handlers still add to it. `RoomSnapshot`
 * turns a server or client room into text, and equal texts mean that both sides show the same
 * properties.
 */
using System.Collections.Concurrent;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>A client's copy of a <see cref="TestRoom"/>. It records the calls of its handlers.</summary>
internal sealed class TestClientRoom(ClientRoomCreationContext context) : ClientGameRoom(context)
{
    public ConcurrentQueue<string> Events { get; } = new();

    protected override RemoteRealtimePlayer CreatePlayer(RemotePlayerCreationContext context) => new Player(context);

    protected override void OnPlayerJoined(RemoteRealtimePlayer player) => Events.Enqueue($"{player.Id} joined");

    protected override void OnPlayerLeft(RemoteRealtimePlayer player) => Events.Enqueue($"{player.Id} left");

    protected override void OnKvAddedOrChanged(byte key, object? newValue) => Events.Enqueue($"room {key}={newValue}");

    protected override void OnKvRemoved(byte key) => Events.Enqueue($"room {key} gone");

    protected internal override void OnDisconnect() => Events.Enqueue("disconnected");

    /// <summary>
    /// `TestRoom.Shout` calls this method by its name, so both have to be renamed together.
    /// </summary>
    [RemotingMethod]
    private void OnMessage(string text) => Events.Enqueue(text);

    private sealed class Player(RemotePlayerCreationContext context) : RemoteRealtimePlayer(context)
    {
        protected override void OnKvAddedOrChanged(byte key, object? newValue) => Record($"{Id} {key}={newValue}");

        protected override void OnKvRemoved(byte key) => Record($"{Id} {key} gone");

        /// <summary>
        /// The cast holds because `CreatePlayer` of this room creates these players.
        /// </summary>
        private void Record(string text) => ((TestClientRoom)Room).Events.Enqueue(text);
    }
}

/// <summary>Converts all properties of a room and its players to text, to compare server and client.</summary>
internal static class RoomSnapshot
{
    public static string Of(ServerGameRoom room) => Of(room.KvCollection, room.Players.Values);

    /// <summary>
    /// A client without a room yet gives an empty text, so a test can compare repeatedly until the
    /// room arrives.
    /// </summary>
    public static string Of(ClientGameRoom? room) => room is null ? "" : Of(room.KvCollection, room.Players.Values);

    /// <summary>
    /// Sorted by id, because the two sides may list their players in a different order.
    /// </summary>
    private static string Of(IReadonlyKvCollection room, IEnumerable<IRealtimePlayer> players) => string.Join('\n',
        players.OrderBy(player => player.Id).Select(player => $"{player.Id}: {Of(player.KvCollection)}").Append($"room: {Of(room)}"));

    /// <summary>
    /// Missing keys leave an empty place between the spaces, so the position shows the key: a value
    /// under key 1 has one space before it and 254 after it.
    /// </summary>
    private static string Of(IReadonlyKvCollection properties) =>
        string.Join(' ', Enumerable.Range(0, 256).Select(key => properties.Get<object?>((byte)key, null)));
}
