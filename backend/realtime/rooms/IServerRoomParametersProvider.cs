namespace Zelkor.ZelkorLib.Realtime.Rooms;

/// <summary>Provides the settings and services of the host to a room.</summary>
public interface IServerRoomParametersProvider
{
    RealtimeConfiguration Configuration { get; }

    IRoomsController RoomsController { get; }

    /// <summary>Stops the regular ticks of a deleted room.</summary>
    void UnregisterRoom(ServerGameRoom room);
}
