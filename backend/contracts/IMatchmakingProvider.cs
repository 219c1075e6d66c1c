using Zelkor.ZelkorLib.Data.Realtime;

namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Finds and creates realtime rooms, if the host supports them.</summary>
public interface IMatchmakingProvider
{
    Task<IReadOnlyList<IGameRoom>> GetRooms(RoomSearchCriteria criteria);

    Task<IGameRoom> CreateRoom(RoomCreationInfo info);
}
