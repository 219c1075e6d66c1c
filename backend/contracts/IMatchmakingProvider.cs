namespace Zelkor.ZelkorLib.Data.Backend;

/// <summary>Finds and opens realtime rooms, on a host that has them.</summary>
public interface IMatchmakingProvider
{
    Task<GameRoom[]> GetRooms(RoomSearchCriteria criteria);

    Task<GameRoom> CreateRoom(RoomCreationInfo info);
}

/// <summary>Which rooms to look for.</summary>
public sealed record RoomSearchCriteria(IndexSearchCriteriaCollection IndexSearchCriteria);

/// <summary>The numbers by which a new room will be found.</summary>
public sealed record RoomCreationInfo(IndexCollection Index);

/// <summary>An open realtime room.</summary>
public sealed record GameRoom(Guid Guid, IReadOnlyIndexCollection Index);
