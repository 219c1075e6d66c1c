using Tarnel.Logging;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>
/// The data and services from which a server session is created. The host's services are available until the session ends.
/// </summary>
public class SessionCreationContextServer(
    long playerId,
    BackendRpcSession rpcSession,
    ILogger logger,
    IUserLogger userLogger,
    IDataLayer dataLayer,
    IMatchmakingProvider? matchmakingProvider)
    : SessionCreationContext(rpcSession, logger, userLogger, playerId)
{
    private volatile bool disposed;

    /// <summary>Whether players may change the running game with the developer tools.</summary>
    public bool DeveloperTools { get; init; }

    public IDataLayer DataLayer
    {
        get
        {
            CheckDisposed();
            return dataLayer;
        }
    }

    /// <summary>Finds and creates realtime rooms. Throws if the host does not support them.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public IMatchmakingProvider MatchmakingProvider
    {
        get
        {
            CheckDisposed();
            return matchmakingProvider ?? throw new NotSupportedException("Matchmaking is not provided for this assembly");
        }
    }

    public void CheckDisposed()
    {
        if (disposed) throw new ObjectDisposedException(nameof(SessionCreationContextServer));
    }

    public void SetDisposed() => disposed = true;
}
