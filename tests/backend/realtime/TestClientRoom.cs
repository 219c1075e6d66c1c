using System.Collections.Concurrent;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>A client's copy of a <see cref="TestRoom"/>. It records the calls of its handlers.</summary>
internal sealed class TestClientRoom(ClientRoomCreationContext context) : ClientGameRoom(context)
{
    public ConcurrentQueue<string> Heard { get; } = new();

    protected override RemoteRealtimePlayer CreatePlayer(RemotePlayerCreationContext context) => new Player(context);

    protected override void OnPlayerJoined(RemoteRealtimePlayer player) => Heard.Enqueue($"{player.Id} joined");

    protected override void OnPlayerLeft(RemoteRealtimePlayer player) => Heard.Enqueue($"{player.Id} left");

    protected override void OnKvAddedOrChanged(byte key, object? newValue) => Heard.Enqueue($"room {key}={newValue}");

    protected override void OnKvRemoved(byte key) => Heard.Enqueue($"room {key} gone");

    protected internal override void OnDisconnect() => Heard.Enqueue("disconnected");

    [RemotingMethod]
    private void Hear(string text) => Heard.Enqueue(text);

    private sealed class Player(RemotePlayerCreationContext context) : RemoteRealtimePlayer(context)
    {
        protected override void OnKvAddedOrChanged(byte key, object? newValue) => Tell($"{Id} {key}={newValue}");

        protected override void OnKvRemoved(byte key) => Tell($"{Id} {key} gone");

        private void Tell(string text) => ((TestClientRoom)Room).Heard.Enqueue(text);
    }
}

/// <summary>Converts all properties of a room and its players to text, to compare server and client.</summary>
internal static class Picture
{
    public static string Of(ServerGameRoom room) => Of(room.KvCollection, room.Players.Values);

    public static string Of(ClientGameRoom? room) => room is null ? "" : Of(room.KvCollection, room.Players.Values);

    private static string Of(IReadonlyKvCollection room, IEnumerable<IRealtimePlayer> players) => string.Join('\n',
        players.OrderBy(player => player.Id).Select(player => $"{player.Id}: {Of(player.KvCollection)}").Append($"room: {Of(room)}"));

    private static string Of(IReadonlyKvCollection properties) =>
        string.Join(' ', Enumerable.Range(0, 256).Select(key => properties.Get<object?>((byte)key, null)));
}
