namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>What a room was telling the backend.</summary>
public enum MethodEnum
{
    Update = 0,
    Delete = 1,
    SaveResult = 2,
}

/// <summary>The failure after which a room tells the backend nothing more.</summary>
public sealed record RoomSynchronizationException(MethodEnum Method, ServerGameRoom Room, Exception Exception);
