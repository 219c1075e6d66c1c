using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The data from which a player in a server's room is created.</summary>
public class RealtimePlayerCreationContext(long id, ILogger logger, IUserLogger userLogger, ServerGameRoom? room)
{
    public long Id => id;
    public ServerGameRoom? Room => room;
    public IUserLogger Logger => userLogger;
    public ILogger InternalLogger => logger;
}
