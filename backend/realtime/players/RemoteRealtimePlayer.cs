/*
 * Keeps a client's copy of one player's properties in step with the server's messages. The
 * constructor fills it from the join data, and later messages arrive through PropsChanged, which
 * also calls the hooks for derived classes.
 */
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Kv;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A player in a room, as a client sees it. This includes the client's own player.</summary>
public class RemoteRealtimePlayer : IRealtimePlayer
{
    private readonly KvCollection kvCollection = new();

    public RemoteRealtimePlayer(RemotePlayerCreationContext context)
    {
        Id = context.Id;
        Room = context.Room;
        Logger = context.Logger;
        // Silent, because the hooks are virtual and would run before the derived class's
        // constructor body.
        PropsChanged(context.PlayerInfoAdd.KvChanges, silentKvEvents: true);
    }

    public long Id { get; }
    public ClientGameRoom Room { get; }
    public IReadonlyKvCollection KvCollection => kvCollection;

    protected IUserLogger Logger { get; }

    public override string ToString() => $"{GetType().Name}[id={Id}]";

    internal void PropsChanged(KvChangesCollection kvChanges, bool silentKvEvents)
    {
        // The collection is updated first, so the hooks already see the new state.
        kvCollection.Populate(kvChanges);
        if (!silentKvEvents) kvChanges.CallHandlers(OnKvAddedOrChanged, OnKvRemoved);
    }

    protected virtual void OnKvAddedOrChanged(byte key, object? newValue)
    {
    }

    protected virtual void OnKvRemoved(byte key)
    {
    }
}
