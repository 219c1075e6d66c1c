using System.Reflection;
using Tarnel.Logging;
using Tarnel.Networking;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Data.Attributes;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Players;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>A room on the server. It admits players and sends changes of players and properties to their clients.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public abstract partial class ServerGameRoom : BaseGameRoom
{
    private readonly IServerRoomParametersProvider host;
    private readonly KvCollection kvCollection;
    private readonly TimeSpan tickInterval;

    // Players who were added to the room, but for whom OnPlayerJoined has not finished yet.
    private readonly HashSet<RealtimePlayer> joining = [];

    private long? lastTick;
    private long lastAiId;

    protected ServerGameRoom(ServerRoomCreationContext context) : base(context.Parameters!.Configuration, context.Guid)
    {
        host = context.Parameters;
        Created = context.Created;
        MaxPlayers = context.MaxPlayers;
        IsPublic = context.IsPublic;
        synchronization = new RoomSynchronization(this);

        kvCollection = context.InitialDataInternal;
        kvCollection.Mutex = Mutex;
        kvCollection.OnChange += SendRoomChanges;

        ServerRoomSettingsAttribute settings = GetType().GetCustomAttribute<ServerRoomSettingsAttribute>() ?? new();
        tickInterval = TimeSpan.FromMilliseconds(settings.TickInterval);
        InternalLogger.Debug($"{this} started!");
    }

    public DateTime Created { get; }
    public int MaxPlayers { get; }
    public bool IsPublic { get; private set; }
    public IKvCollection KvCollection => kvCollection;
    public PlayerCollection<RealtimePlayer> Players { get; } = new();

    /// <summary>
    /// Locked while the room or one of its players changes and the clients are notified. Therefore, all clients get the same changes in the
    /// same order, and a new player gets each change exactly once.
    /// </summary>
    internal Lock Mutex { get; } = new();

    // The message with the initial data stores the number of players in one byte.
    private int Capacity => Math.Min(MaxPlayers, RoomPropsChanged.PlayerLimit);

    public override string ToString() => $"Room[guid={Guid}, players={Players.Count}/{MaxPlayers}]";

    /// <summary>Adds a player to the room and notifies all clients. Throws if the player is not admitted.</summary>
    /// <param name="done">Called when the player is in the room, before <see cref="OnPlayerJoined"/>.</param>
    internal void JoinPlayer(RealtimePlayer player, Action? done = null)
    {
        lock (Mutex)
        {
            CheckAdmission(player);
            InternalLogger.Debug($"Adding new player {player} to the {this}");

            var changes = new RoomPropsChanged();
            changes.SetAddedPlayers([player.GetInfoAdd()]);
            SendAllInternal(changes);

            // The initial data is sent before the player is added. Otherwise, a call from another thread could reach the client first.
            (player as NetworkPlayer)?.SendInternal(GetInitialData(player));
            Players.TryAdd(player.Id, player);
            joining.Add(player);
        }
        UpdateRoomProperties();
        done?.Invoke();
        RunHook(nameof(OnPlayerJoined), () => OnPlayerJoined(player));

        bool hasLeft;
        lock (Mutex) hasLeft = !joining.Remove(player);
        if (hasLeft) RunHook(nameof(OnPlayerLeft), () => OnPlayerLeft(player));
    }

    /// <summary>Removes a player from the room. Returns false if the player is not in the room.</summary>
    internal bool PlayerLeft(RealtimePlayer player)
    {
        InternalLogger.Debug($"Removing player {player} from the {this}");
        bool isJoining;
        lock (Mutex)
        {
            if (!Players.TryGetValue(player.Id, out RealtimePlayer? present)) return false;
            if (present != player) throw new ArgumentException("Player left mismatch pointers or id");

            Players.TryRemove(player.Id, out _);
            isJoining = joining.Remove(player);
            var changes = new RoomPropsChanged();
            changes.SetRemovedPlayers([player.GetInfoRemove()]);
            SendAllInternal(changes);
        }
        UpdateRoomProperties();

        // If the player is still joining, JoinPlayer calls OnPlayerLeft after OnPlayerJoined. If OnPlayerLeft were called first, the game
        // would never remove the player.
        if (!isJoining) RunHook(nameof(OnPlayerLeft), () => OnPlayerLeft(player));
        return true;
    }

    /// <summary>Disconnects a player who is already in the room, so that the same player can join again over a new connection.</summary>
    internal void KickPlayerIfExists(long id)
    {
        if (!Players.TryGetValue(id, out RealtimePlayer? player)) return;

        InternalLogger.Debug($"Player #{id} already joined to {this}. Kicking out!");
        player.Kick("Another connection in progress");
    }

    internal void SendPlayerChanges(RealtimePlayer player, IEnumerable<KvChange> changes)
    {
        // If the player has not joined the room yet or has already left it, nothing is sent, because the clients do not know the player.
        if (Players.TryGetValue(player.Id, out RealtimePlayer? present) && present == player)
            SendAllInternal(new PlayerPropsChanged(player.Id, new KvChangesCollection(changes)));
    }

    internal void ExecuteRpc(object methodKey, NetworkPlayer player) =>
        Execute($"method {methodKey}() on {this} from {player}", methodKey, player);

    internal void ExecuteRpc(object methodKey, NetworkPlayer player, object? argument) =>
        Execute($"method {methodKey}({argument?.GetType().Name ?? "null"}) on {this} from {player}", methodKey, player, argument);

    /// <summary>Runs the room's tick if its interval has passed. Must be called often.</summary>
    internal void RoomTickInternal()
    {
        TimeProvider time = host.Configuration.Time;
        if (lastTick is { } last && time.GetElapsedTime(last) < tickInterval) return;

        lastTick = time.GetTimestamp();
        try
        {
            RoomTick();
        }
        catch (Exception error)
        {
            string where = $"{GetType().Name}.{nameof(RoomTick)}";
            Logger.Error($"Unhandled exception in {where}(): {error}");
            DeleteRoom($"Unhandled exception in {where}", safe: true);
        }
    }

    protected internal abstract NetworkPlayer CreateNetworkPlayer(NetworkPlayerCreationContext context);

    protected virtual AiPlayer CreateAiPlayer(RealtimePlayerCreationContext context) => throw new NotImplementedException();

    /// <summary>Whether the player may join. Runs while the room is locked.</summary>
    protected virtual bool OnPrePlayerJoined(RealtimePlayer player) => true;

    protected virtual void OnPlayerJoined(RealtimePlayer player)
    {
    }

    protected virtual void OnPlayerLeft(RealtimePlayer player)
    {
    }

    protected virtual void RoomTick()
    {
    }

    protected T GetPlayer<T>(long id) where T : RealtimePlayer => Players.TryGetValue(id, out RealtimePlayer? player)
        ? (T)player
        : throw new ArgumentException($"Player with id {id} not found in the room");

    protected void SendAll(string methodKey, DeliveryType deliveryType, int channel) =>
        ForEachNetworkPlayer(player => player.Send(methodKey, deliveryType, channel));

    protected void SendAll(byte methodKey, DeliveryType deliveryType, int channel) =>
        ForEachNetworkPlayer(player => player.Send(methodKey, deliveryType, channel));

    protected void SendAll(string methodKey, object? argument, DeliveryType deliveryType, int channel) =>
        ForEachNetworkPlayer(player => player.Send(methodKey, argument, deliveryType, channel));

    protected void SendAll(byte methodKey, object? argument, DeliveryType deliveryType, int channel) =>
        ForEachNetworkPlayer(player => player.Send(methodKey, argument, deliveryType, channel));

    /// <summary>Creates a player who is controlled by the server. The ids of these players start at -1 and decrease.</summary>
    protected AiPlayer CreateAiPlayer()
    {
        long id = Interlocked.Decrement(ref lastAiId);
        (ILogger logger, IUserLogger userLogger) = host.Configuration.GetPlayerLoggers(nameof(AiPlayer), id, Guid);
        return CreateAiPlayer(new RealtimePlayerCreationContext(id, logger, userLogger, this));
    }

    protected void AddAiPlayer(AiPlayer aiPlayer) => JoinPlayer(aiPlayer);

    protected bool RemoveAiPlayer(AiPlayer aiPlayer) => PlayerLeft(aiPlayer);

    private void CheckAdmission(RealtimePlayer player)
    {
        if (Status != RoomStatus.Active) throw new RoomJoinRejectedException(ConnectionCloseReason.RoomWrongStatus, WrongStatus());
        if (Players.Count >= Capacity) throw new RoomJoinRejectedException(ConnectionCloseReason.RoomIsFull, "Room is full");
        if (!OnPrePlayerJoined(player)) throw Rejected("Room rejected connection");
        if (Players.ContainsKey(player.Id)) throw Rejected($"Player with id {player.Id} already exists");

        // The connection may have closed while the player was joining. Such a player would never leave the room.
        if (player.Disconnected) throw Rejected($"{player} has already left");
    }

    private static RoomJoinRejectedException Rejected(string message) => new(ConnectionCloseReason.RoomRejectedConnection, message);

    /// <summary>Returns the complete state of the room for the client of a player who joins.</summary>
    private RoomInitialData GetInitialData(RealtimePlayer newPlayer)
    {
        var data = new RoomInitialData { Guid = Guid, MaxPlayers = MaxPlayers, IsPublic = IsPublic, Created = Created };
        data.SetAddedPlayers(Players.Values.Append(newPlayer).Select(player => player.GetInfoAdd()));
        kvCollection.CopyValuesTo(data.KvChanges);
        return data;
    }

    private void SendRoomChanges(IEnumerable<KvChange> changes)
    {
        var message = new RoomPropsChanged();
        message.KvChanges.SetChanges(changes);
        SendAllInternal(message);
    }

    private void SendAllInternal(ITarnelMessage message) => ForEachNetworkPlayer(player => player.SendInternal(message));

    private void ForEachNetworkPlayer(Action<NetworkPlayer> action)
    {
        foreach (NetworkPlayer player in Players.EnumerateAs<NetworkPlayer>())
            action(player);
    }

    private void RunHook(string name, Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            Logger.Error($"Exception in {name}: {error}");
        }
    }
}
