using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Data.Factories;

/// <summary>The rules of a game that has realtime rooms, as the host sees them.</summary>
public interface IBackendRealtimeServerFactory : IBackendServerFactory
{
    ServerGameRoom CreateRoom(ServerRoomCreationContext context);
}
