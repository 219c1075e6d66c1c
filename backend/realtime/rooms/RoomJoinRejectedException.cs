using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Thrown if a player may not join a room. Contains the reason.</summary>
public sealed class RoomJoinRejectedException(ConnectionCloseReason reason, string message) : Exception(message)
{
    public ConnectionCloseReason Reason => reason;
}
