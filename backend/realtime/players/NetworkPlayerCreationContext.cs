/*
 * Adds the connection and the stored record to the base data; NetworkPlayer's constructor keeps
 * the record and builds its outbox on the connection's SendMessage.
 */
using Tarnel.Logging;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The data from which a connected player is created.</summary>
public sealed class NetworkPlayerCreationContext(
    ServerGameRoom? room, long id, ILogger logger, IUserLogger userLogger, IRealtimeConnectionServer connection, IReadOnlyPlayer player)
    : RealtimePlayerCreationContext(id, logger, userLogger, room)
{
    public IRealtimeConnectionServer Connection => connection;
    public IReadOnlyPlayer Player => player;
}
