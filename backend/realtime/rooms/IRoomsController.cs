using Zelkor.ZelkorLib.Data.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Manages the backend's list of realtime rooms and saves their results.</summary>
public interface IRoomsController
{
    Task<IGameRoom> CreateRoom(RoomCreationInfo info);

    Task DeleteRoom(Guid roomGuid);

    Task SaveRoomResultFor(Guid roomGuid, IReadOnlyList<RoomResult> results);

    Task UpdateRoom(Guid roomGuid, int players, bool isPublic);
}
