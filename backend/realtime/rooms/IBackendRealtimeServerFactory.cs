using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>Creates the server sessions and realtime rooms of a game for the host.</summary>
public interface IBackendRealtimeServerFactory : IBackendServerFactory
{
    ServerGameRoom CreateRoom(ServerRoomCreationContext context);
}
