namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The status of a room on the server.</summary>
public enum RoomStatus
{
    Active = 0,

    /// <summary>The room waits until the backend confirms the deletion. If it never does, the room stays in this state.</summary>
    Deleting = 1,

    Deleted = 2,
}
