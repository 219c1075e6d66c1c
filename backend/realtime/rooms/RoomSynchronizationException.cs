namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The kind of message from a room to the backend.</summary>
public enum MethodEnum
{
    Update = 0,
    Delete = 1,
    SaveResult = 2,
}

/// <summary>The error after which a room no longer reports its changes to the backend.</summary>
public sealed record RoomSynchronizationException(MethodEnum Method, ServerGameRoom Room, Exception Exception);
