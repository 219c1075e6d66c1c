using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>What a user session is built from.</summary>
public class SessionCreationContext(BackendRpcSession rpcSession, ILogger logger, IUserLogger userLogger, long playerId)
{
    public long PlayerId { get; set; } = playerId;

    public IUserLogger UserLogger { get; set; } = userLogger;

    public ILogger Logger { get; set; } = logger;

    public BackendRpcSession RpcSession { get; set; } = rpcSession;

    /// <summary>The clock of the session; on the server, the one that the host itself reads.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;
}
