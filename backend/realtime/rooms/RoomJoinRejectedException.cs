using Zelkor.ZelkorLib.Data.Messages.Realtime;

namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Tells the host why a player may not enter.</summary>
public sealed class RoomJoinRejectedException(ConnectionCloseReason reason, string message) : Exception(message)
{
    public ConnectionCloseReason Reason => reason;
}
