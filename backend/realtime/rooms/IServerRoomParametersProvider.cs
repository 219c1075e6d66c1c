namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Provides the settings and services of the host to a room.</summary>
public interface IServerRoomParametersProvider
{
    RealtimeConfiguration Configuration { get; }

    IRoomsController RoomsController { get; }

    /// <summary>Called after the room has been deleted, so that the host stops calling its ticks.</summary>
    void UnregisterRoom(ServerGameRoom room);
}
