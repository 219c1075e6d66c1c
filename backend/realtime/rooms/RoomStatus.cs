namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>How far a server's room is from its end.</summary>
public enum RoomStatus
{
    Active = 0,

    /// <summary>The backend has yet to confirm; if it never does, the room stays like this.</summary>
    Deleting = 1,

    Deleted = 2,
}
