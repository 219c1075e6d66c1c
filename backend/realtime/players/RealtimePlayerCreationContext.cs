using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>What a member of a server's room is built from.</summary>
public class RealtimePlayerCreationContext(long id, ILogger logger, IUserLogger userLogger, ServerGameRoom? room)
{
    public long Id => id;
    public ServerGameRoom? Room => room;
    public IUserLogger Logger => userLogger;
    public ILogger InternalLogger => logger;
}
