using Tarnel.Logging;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>The data and services from which a user session is created.</summary>
public class SessionCreationContext(BackendRpcSession rpcSession, ILogger logger, IUserLogger userLogger, long playerId)
{
    public long PlayerId { get; set; } = playerId;

    public IUserLogger UserLogger { get; set; } = userLogger;

    public ILogger Logger { get; set; } = logger;

    public BackendRpcSession RpcSession { get; set; } = rpcSession;

    /// <summary>The clock of the session. On the server, this is the host's clock, except that it never goes back.</summary>
    public TimeProvider Time { get; init; } = TimeProvider.System;
}
