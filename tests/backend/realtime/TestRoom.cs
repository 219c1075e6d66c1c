/*
 * Implements a small game room on the server whose behaviour tests can change through delegates.
 * The handlers record what the room calls, and further methods let a test start actions such as
 * saving results or deleting the room. Clients can call the two remote methods, one by name and
 * one by number.
 */
using Tarnel.Networking;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Realtime.Players;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.Tests.Realtime;

/// <summary>A room whose players can send messages to each other.</summary>
internal sealed class TestRoom(ServerRoomCreationContext context) : ServerGameRoom(context)
{
    /// <summary>
    /// Returning false makes the room reject the player with `RoomRejectedConnection`.
    /// </summary>
    public Func<RealtimePlayer, bool> AcceptsPlayers { get; set; } = _ => true;
    /// <summary>
    /// An exception from this action makes the room log the error and delete itself.
    /// </summary>
    public Action OnTick { get; set; } = () => { };
    public List<RoomStatus> Statuses { get; } = [];

    /// <summary>The calls of the handlers for joining and leaving players.</summary>
    public List<string> Events { get; } = [];

    /// <summary>
    /// Returns the player so that a test can see the id, which the room assigns: the first one gets
    /// -1.
    /// </summary>
    public AiPlayer AddAiPlayer()
    {
        AiPlayer player = CreateAiPlayer();
        AddAiPlayer(player);
        return player;
    }

    public void Save(params RoomResult[] results) => SaveResultsFor(results);

    public void Delete() => DeleteRoom();

    public void Hide() => MakePrivate();

    protected internal override NetworkPlayer CreateNetworkPlayer(NetworkPlayerCreationContext context) => new Player(context);

    protected override AiPlayer CreateAiPlayer(RealtimePlayerCreationContext context) => new Robot(context);

    protected override bool OnPrePlayerJoined(RealtimePlayer player) => AcceptsPlayers(player);

    protected override void OnPlayerJoined(RealtimePlayer player)
    {
        Events.Add($"{player.Id} joined");
        // Thrown for every player who joins, so each test with a join also checks that the room
        // survives it.
        throw new FormatException("An error in a handler must not affect the room");
    }

    protected override void OnPlayerLeft(RealtimePlayer player) => Events.Add($"{player.Id} left");

    protected override void OnStatusChange(RoomStatus newStatus) => Statuses.Add(newStatus);

    protected override void RoomTick() => OnTick();

    /// <summary>
    /// The room supplies the calling player as the first argument, and the caller sends just the
    /// text.
    /// </summary>
    [RemotingMethod]
    private void Shout(NetworkPlayer player, string text) =>
        SendAll("OnMessage", $"{player.Id}: {text}", DeliveryType.ReliableOrdered, channel: 0);

    [RemotingMethod(7)]
    private void Leave(NetworkPlayer player) => player.Kick("as you wish");

    private sealed class Player : NetworkPlayer
    {
        // Set before the player joins a room, so the value is sent with the new player's data and not as a separate change.
        public Player(NetworkPlayerCreationContext context) : base(context) => KvCollection[0] = $"player {Id}";
    }

    private sealed class Robot(RealtimePlayerCreationContext context) : AiPlayer(context);
}
