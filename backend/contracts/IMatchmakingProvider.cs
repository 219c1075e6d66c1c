using Zelkor.ZelkorLib.Data.Realtime;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Finds and opens realtime rooms, on a host that has them.</summary>
public interface IMatchmakingProvider
{
    Task<IReadOnlyList<IGameRoom>> GetRooms(RoomSearchCriteria criteria);

    Task<IGameRoom> CreateRoom(RoomCreationInfo info);
}
