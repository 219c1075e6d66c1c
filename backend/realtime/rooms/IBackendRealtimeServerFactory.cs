using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>Creates the server sessions and realtime rooms of a game.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public interface IBackendRealtimeServerFactory : IBackendServerFactory
{
    ServerGameRoom CreateRoom(ServerRoomCreationContext context);
}
