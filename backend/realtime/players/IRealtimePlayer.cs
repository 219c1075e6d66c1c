using Zelkor.ZelkorLib.Realtime.Kv;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>A member of a room, on either side.</summary>
public interface IRealtimePlayer
{
    long Id { get; }

    IReadonlyKvCollection KvCollection { get; }
}
