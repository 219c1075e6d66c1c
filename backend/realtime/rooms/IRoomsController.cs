using Zelkor.ZelkorLib.Data.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The backend's register of rooms, in which players find them.</summary>
public interface IRoomsController
{
    Task<IGameRoom> CreateRoom(RoomCreationInfo info);

    Task DeleteRoom(Guid roomGuid);

    Task SaveRoomResultFor(Guid roomGuid, IReadOnlyList<RoomResult> results);

    Task UpdateRoom(Guid roomGuid, int players, bool isPublic);
}
