using Zelkor.ZelkorLib.Realtime.Kv;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>What a server's room is built from.</summary>
public sealed class ServerRoomCreationContext
{
    /// <param name="created">In UTC.</param>
    /// <param name="initialData">Becomes the room's own collection.</param>
    internal ServerRoomCreationContext(DateTime created, int maxPlayers, Guid guid, bool isPublic, KvCollection initialData)
    {
        Created = created;
        MaxPlayers = maxPlayers;
        Guid = guid;
        IsPublic = isPublic;
        InitialDataInternal = initialData;
    }

    /// <summary>The host sets it before it has the room built.</summary>
    public IServerRoomParametersProvider? Parameters { get; internal set; }

    public DateTime Created { get; }
    public int MaxPlayers { get; }
    public Guid Guid { get; }
    public bool IsPublic { get; }
    public IReadonlyKvCollection InitialData => InitialDataInternal;

    internal KvCollection InitialDataInternal { get; }
}
