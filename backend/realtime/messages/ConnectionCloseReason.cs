namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Why a player's connection to a room ended or was rejected.</summary>
public enum ConnectionCloseReason : byte
{
    ConnectionTimeout = 0,
    ConnectionResetByServer = 1,
    ConnectionResetByClient = 2,
    ServerStopping = 3,
    WrongProtocolVersion = 4,
    RoomWrongStatus = 5,
    RoomRejectedConnection = 6,
    RoomIsFull = 7,
    RoomNotFound = 8,
    PlayerKicked = 9,
    WrongCredentials = 10,
    UnknownError = 11,
}
