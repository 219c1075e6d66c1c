using Tarnel.Logging;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Logging;

namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>What a server session is built from; the host's services end with the session.</summary>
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

    /// <summary>Whether the host lets its players change the running game with the developers' tools.</summary>
    public bool DeveloperTools { get; init; }

    public IDataLayer DataLayer
    {
        get
        {
            CheckDisposed();
            return dataLayer;
        }
    }

    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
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
