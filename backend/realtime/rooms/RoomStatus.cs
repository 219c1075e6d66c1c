namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Whether a room on the server is in use, is being deleted or has been deleted.</summary>
public enum RoomStatus
{
    Active = 0,

    /// <summary>The backend has not confirmed the deletion yet. If it never does, the room keeps this status.</summary>
    Deleting = 1,

    Deleted = 2,
}
