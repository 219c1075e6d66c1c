namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>The host of a room.</summary>
public interface IServerRoomParametersProvider
{
    RealtimeConfiguration Configuration { get; }

    IRoomsController RoomsController { get; }

    /// <summary>The room is deleted and wants no more ticks.</summary>
    void UnregisterRoom(ServerGameRoom room);
}
