using Tarnel.Logging;
using Tarnel.Networking;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Players;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>
/// A client's copy of the room that it has joined. It is read-only: to change the room, the client calls a method of the server's room. The
/// constructor of this class already adds the players in the room, before the constructor of a derived class runs.
/// </summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public abstract class ClientGameRoom : BaseGameRoom
{
    private readonly ClientRoomCreationContext context;
    private readonly KvCollection kvCollection = new();
    private readonly Outbox outbox;

    protected ClientGameRoom(ClientRoomCreationContext context) : base(context.Configuration, context.Guid)
    {
        this.context = context;
        outbox = new Outbox(context.Connection.SendMessage, InternalLogger);
        PropsChanged(context.InitialData, initial: true);
    }

    public IReadonlyKvCollection KvCollection => kvCollection;
    public PlayerCollection<RemoteRealtimePlayer> Players { get; } = new();
    public int MaxPlayers => context.MaxPlayers;
    public bool IsPublic => context.IsPublic;
    public DateTime Created => context.Created;

    /// <summary>The client's own player, or null if this copy of the room does not contain the player.</summary>
    public RemoteRealtimePlayer? LocalPlayer { get; private set; }

    public RemoteRealtimePlayer GetPlayer(long id) => Players.TryGetValue(id, out RemoteRealtimePlayer? player)
        ? player
        : throw new ArgumentException($"Player with id {id} not found in the room");

    public T GetPlayer<T>(long id) where T : RemoteRealtimePlayer => (T)GetPlayer(id);

    public T? GetLocalPlayer<T>() where T : RemoteRealtimePlayer => LocalPlayer as T;

    public void Send(int methodKey, DeliveryType deliveryType, int channel) => outbox.Call(methodKey, deliveryType, channel);

    public void Send(string methodKey, DeliveryType deliveryType, int channel) => outbox.Call(methodKey, deliveryType, channel);

    public void Send(int methodKey, object? argument, DeliveryType deliveryType, int channel) =>
        outbox.Call(methodKey, argument, deliveryType, channel);

    public void Send(string methodKey, object? argument, DeliveryType deliveryType, int channel) =>
        outbox.Call(methodKey, argument, deliveryType, channel);

    public override string ToString() => $"Room[guid={Guid}, players={Players.Count}/{MaxPlayers}]";

    internal void ExecuteRpc(object methodKey) => Execute($"locally method {methodKey}() on {this}", methodKey);

    internal void ExecuteRpc(object methodKey, object? argument) =>
        Execute($"locally method {methodKey}({argument?.GetType().Name ?? "null"}) on {this}", methodKey, argument);

    internal void PropsChanged(RoomPropsChanged message, bool initial)
    {
        foreach (PlayerInfoAdd added in message.AddedPlayers)
            Add(added);
        foreach (PlayerInfoRemove removed in message.RemovedPlayers)
            Remove(removed.Id);
        kvCollection.Populate(message.KvChanges);
        if (!initial) message.KvChanges.CallHandlers(OnKvAddedOrChanged, OnKvRemoved);
    }

    /// <summary>Lets the game react to the end of the connection. The room then receives no more changes.</summary>
    protected internal virtual void OnDisconnect()
    {
    }

    protected abstract RemoteRealtimePlayer CreatePlayer(RemotePlayerCreationContext context);

    protected virtual void OnKvAddedOrChanged(byte key, object? newValue)
    {
    }

    protected virtual void OnKvRemoved(byte key)
    {
    }

    protected virtual void OnPlayerJoined(RemoteRealtimePlayer player)
    {
    }

    protected virtual void OnPlayerLeft(RemoteRealtimePlayer player)
    {
    }

    private void Add(PlayerInfoAdd info)
    {
        (ILogger logger, IUserLogger userLogger) = context.Configuration.GetPlayerLoggers(nameof(RemoteRealtimePlayer), info.Id);
        RemoteRealtimePlayer player = CreatePlayer(new RemotePlayerCreationContext(this, info, logger, userLogger));
        if (!Players.TryAdd(info.Id, player)) throw new ArgumentException($"Player with id {info.Id} already exists");

        if (info.Id == context.LocalPlayerId) LocalPlayer = player;
        InternalLogger.Info($"Player joined {player}");
        OnPlayerJoined(player);
    }

    private void Remove(long id)
    {
        if (!Players.TryRemove(id, out RemoteRealtimePlayer? player))
            throw new ArgumentException($"Couldn't remove {id}. Key does not exists");

        if (player == LocalPlayer) LocalPlayer = null;
        InternalLogger.Info($"Player left {player}");
        OnPlayerLeft(player);
    }
}
