using Tarnel.Logging;
using Zelkor.ZelkorLib.Data.Messages.Realtime;
using Zelkor.ZelkorLib.Logging;
using Zelkor.ZelkorLib.Realtime.Rooms;

namespace Zelkor.ZelkorLib.Realtime.Players;

/// <summary>The data from which a client's copy of a player is created.</summary>
public sealed class RemotePlayerCreationContext(ClientGameRoom room, PlayerInfoAdd playerInfoAdd, ILogger logger, IUserLogger userLogger)
{
    public long Id => playerInfoAdd.Id;
    public ClientGameRoom Room => room;
    public PlayerInfoAdd PlayerInfoAdd => playerInfoAdd;
    public IUserLogger Logger => userLogger;
    public ILogger InternalLogger => logger;
}
