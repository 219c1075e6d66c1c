using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Util;

namespace Zelkor.ZelkorLib.Backend.Sessions;

/// <summary>The server's side of a player's session. The host runs its remote methods one after another.</summary>
public class BackendSessionServer : BackendSession
{
    private readonly DateTimeOffset started;

    public BackendSessionServer(SessionCreationContextServer context)
        : base(context)
    {
        Context = context;
        context.DataLayer.SendAnalytics(new AnalyticsEvent("_SessionOpen").AddParameter(context.DataLayer.ClientIpAddress));
        started = Clock.GetUtcNow();
    }

    public SessionCreationContextServer Context { get; }

    /// <summary>
    /// Passes the result of a finished realtime room to the session. If the session's handler throws, the exception is logged.
    /// </summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public void OnNewRoomResult(IPlayerGameRoomResult result) => Context.Logger.SafeInvoke(
        () => OnNewRealtimeGameRoomResult(result),
        $"Unhandled exception on {GetType().Name}.{nameof(OnNewRealtimeGameRoomResult)}()");

    public override async Task DestroyAsync()
    {
        int seconds = (int)(Clock.GetUtcNow() - started).TotalSeconds;
        Context.DataLayer.SendAnalytics(new AnalyticsEvent("_SessionClose").AddParameter(seconds));
        await base.DestroyAsync().ConfigureAwait(false);
        Context.SetDisposed();
    }

    protected virtual void OnNewRealtimeGameRoomResult(IPlayerGameRoomResult result)
    {
    }
}
