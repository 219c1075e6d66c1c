/*
 * Holds the id, properties and room of a player on the server, whether connected or controlled by
 * the server. Property changes reach the room through the OnChange handler, once a room is bound
 * by the constructor or BindToRoom. Kick and LeftCleanUp end the membership, and a shared flag
 * makes sure that the room hears of it once.
 */
using Tarnel.Logging;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A player in a server's room. All players in the room receive changes of the player's properties.</summary>
public abstract class RealtimePlayer : IRealtimePlayer
{
    private readonly KvCollection kvCollection = new();
    private bool disconnected;

    protected RealtimePlayer(RealtimePlayerCreationContext context)
    {
        Id = context.Id;
        Logger = context.Logger;
        InternalLogger = context.InternalLogger;
        // Reads Room at each change, so the handler also works for a room bound later. Without a
        // room, the change is not sent.
        kvCollection.OnChange += changes => Room?.SendPlayerChanges(this, changes);
        if (context.Room is not null) BindToRoom(context.Room);
    }

    public long Id { get; }
    public ServerGameRoom? Room { get; private set; }
    public IKvCollection KvCollection => kvCollection;

    IReadonlyKvCollection IRealtimePlayer.KvCollection => kvCollection;

    internal bool Disconnected => Volatile.Read(ref disconnected);

    protected IUserLogger Logger { get; }

    private protected ILogger InternalLogger { get; }

    public virtual void Kick(string reason)
    {
        InternalLogger.Debug($"Kicking {this} from the {Room}, reason: {reason}");
        LeftCleanUp();
    }

    public override string ToString() => $"{GetType().Name}[id={Id}]";

    internal void BindToRoom(ServerGameRoom room)
    {
        kvCollection.Mutex = room.Mutex;
        Room = room;
    }

    /// <summary>Removes the player from the room. Further calls do nothing.</summary>
    internal void LeftCleanUp()
    {
        // Exchange returns the old value: the first call gets false and tells the room, a second
        // gets true and stops, even on another thread.
        if (!Interlocked.Exchange(ref disconnected, true)) Room?.PlayerLeft(this);
    }

    internal PlayerInfoAdd GetInfoAdd()
    {
        KvChangesCollection properties = [];
        kvCollection.CopyValuesTo(properties);
        return new PlayerInfoAdd(Id, properties);
    }

    internal PlayerInfoRemove GetInfoRemove() => new(Id);
}
