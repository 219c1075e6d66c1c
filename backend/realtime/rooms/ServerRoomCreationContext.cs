using Zelkor.ZelkorLib.Realtime.Kv;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The data from which a server's room is created.</summary>
public sealed class ServerRoomCreationContext
{
    /// <param name="created">The creation time in UTC.</param>
    /// <param name="initialData">The initial properties. The room keeps and changes this collection.</param>
    internal ServerRoomCreationContext(DateTime created, int maxPlayers, Guid guid, bool isPublic, KvCollection initialData)
    {
        Created = created;
        MaxPlayers = maxPlayers;
        Guid = guid;
        IsPublic = isPublic;
        InitialDataInternal = initialData;
    }

    /// <summary>The settings and services of the host. Must be set before the room is created.</summary>
    public IServerRoomParametersProvider? Parameters { get; internal set; }

    public DateTime Created { get; }
    public int MaxPlayers { get; }
    public Guid Guid { get; }
    public bool IsPublic { get; }
    public IReadonlyKvCollection InitialData => InitialDataInternal;

    internal KvCollection InitialDataInternal { get; }
}
