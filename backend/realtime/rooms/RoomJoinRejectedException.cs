using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Thrown if a player may not join a room. Contains the reason for the client.</summary>
public sealed class RoomJoinRejectedException(ConnectionCloseReason reason, string message) : Exception(message)
{
    public ConnectionCloseReason Reason => reason;
}
