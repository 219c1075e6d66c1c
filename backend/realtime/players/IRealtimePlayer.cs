using Zelkor.ZelkorLib.Realtime.Kv;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A player in a room, on the client or the server.</summary>
public interface IRealtimePlayer
{
    long Id { get; }

    IReadonlyKvCollection KvCollection { get; }
}
