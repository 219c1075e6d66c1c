using System.Collections.Frozen;
using System.Net;
using Microsoft.Data.Sqlite;
using Tarnel.Rpc;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using Zelkor.Proto.Data;
using Zelkor.ZelkorLib.Backend;
using Zelkor.ZelkorLib.Data;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Cinderlot.Host.Sessions;

/// <summary>The server side of a connection, on which at most one player is logged in.</summary>
internal sealed partial class HostConnection : BackendRpcSession
{
    private static readonly TimeSpan TimeToLogIn = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan TimeToDisconnect = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan TimeToAnswerPushes = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan TimeUntilStuck = TimeSpan.FromSeconds(60);

    private static readonly FrozenSet<Type> Requests =
    [
        typeof(ProtoSessionStartRequest), typeof(ProtoProjectSettingsRequest), typeof(ProtoRegisterRequest),
        typeof(ProtoRestoreAccountRequest), typeof(ProtoCloseSessionRequest), typeof(ProtoDeleteAccountRequest),
        typeof(ConnectionError), typeof(ProtoWarning),
    ];

    private readonly HostContext host;
    private readonly PushWindow pushes;
    private readonly string clientAddress;
    private readonly long opened;
    private readonly TaskCompletionSource ended = new(TaskCreationOptions.RunContinuationsAsynchronously);

    // Everything that uses the session of the player must enter this semaphore, so that a save never contains a half-finished call.
    private readonly SemaphoreSlim sessionLock = new(1);

    private IDisposable? slot;
    private DataLayer? data;
    private int dismissed;
    private volatile bool hasRejectedCall;

    public HostConnection(HostContext host, RpcSessionContext context)
        : base(host, context)
    {
        this.host = host;
        pushes = new PushWindow(SendPushAsync, ((IRpcConnectionInternal)Connection).CreateRpcMessage, host.CallSize);
        opened = host.Time.GetTimestamp();
        clientAddress = (Connection.RemoteEndpoint as IPEndPoint)?.Address.ToString() ?? "";
    }

    /// <summary>Completes when the connection is closed and the last save of its player has ended, failed or timed out.</summary>
    public Task Ended => ended.Task;

    /// <summary>
    /// Whether a new connection may replace this one, because no player is logged in and the time limit for a login is over. Without this
    /// time limit, clients on a full host would disconnect each other before they can log in.
    /// </summary>
    protected override bool IsUnauthenticated =>
        UserSession is null && slot is null && host.Time.GetElapsedTime(opened) > TimeToLogIn;

    protected override bool HasFinished => hasRejectedCall;

    /// <summary>
    /// Sends the client the reason for the disconnection. If the client does not close the connection, the host closes it.
    /// </summary>
    public void Dismiss(ConnectionErrorReason reason, string message)
    {
        if (Interlocked.Exchange(ref dismissed, 1) != 0) return;

        _ = Task.Run(async () =>
        {
            await NotifyAsync(new ConnectionError { Reason = reason, Message = message });
            await Task.WhenAny(Ended, Task.Delay(TimeToDisconnect));
            Close();
        });
    }

    public Task WarnAsync(string message) => NotifyAsync(new ProtoWarning { Message = message });

    /// <summary>Saves changes of the last calls if a save is due. If a call is running, the save happens after that call.</summary>
    public async Task SaveIdlePlayerAsync()
    {
        if (!sessionLock.Wait(0)) return;
        try
        {
            if (!IsClosed && UserSession is { } session) await session.SaveWhileIdleAsync();
        }
        finally
        {
            sessionLock.Release();
        }
    }

    internal override void OnSaveFailed(Exception error)
    {
        if (data is { Player.Id: var playerId }) host.Stores.Players.SetFailure(playerId, error);
    }

    protected override async Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request)
    {
        ExecutionResponse response;
        await sessionLock.WaitAsync();
        try
        {
            response = IsClosed ? ExecutionResponse.NoResponse : await base.ExecuteRequestAsync(request);
        }
        finally
        {
            sessionLock.Release();
        }

        // Many responses and pushes contain new total amounts, for example of the player's coins, instead of differences. If a response
        // overtook an earlier push, the client would replace the new amount by an older one.
        await pushes.FlushAsync(TimeToAnswerPushes);
        return response;
    }

    protected override bool Expects(Type messageClass) => Requests.Contains(messageClass) || IsUserSessionMethod(messageClass);

    protected override async Task OnAnsweredAsync()
    {
        await sessionLock.WaitAsync();
        try
        {
            if (!IsClosed) await base.OnAnsweredAsync();
        }
        finally
        {
            sessionLock.Release();
        }
    }

    /// <summary>
    /// Disconnects a client that sends further calls although its queue is full. Rejecting an endless number of such calls would slow down
    /// all players. A normal client disconnects by itself after the first rejected call.
    /// </summary>
    protected override void OnLocalExecutionException(LocalExecutionExceptionEventArgs args)
    {
        if (args.Exception.StatusCode != RemotingException.StatusCodeEnum.QueueExceeded) return;

        hasRejectedCall = true;
        Dismiss(ConnectionErrorReason.ConnectionErrorUnknown, args.Exception.Message);
    }

    // Saves the player after the connection has closed. This is the normal case, because clients quit by closing the connection.
    protected override void OnClose(OnCloseEventArgs args) => _ = Task.Run(EndAsync);

    protected override Task SendInternalFinal(ITarnelMessage message, SendingOptions options)
    {
        if (message is not RemotingRequest { ExpectResponse: true } push) return base.SendInternalFinal(message, options);

        if (!pushes.TryPush(push)) Close();
        return Task.CompletedTask;
    }

    protected override void RemotingResponse(RemotingResponse response)
    {
        base.RemotingResponse(response);
        pushes.Answered(response.RequestId);
    }

    protected override void RemotingResponseError(RemotingResponseError error)
    {
        base.RemotingResponseError(error);
        pushes.Answered(error.RequestId);
    }

    private protected override async Task<ProtoSessionStartResponse> OnStartSession(ProtoSessionStartRequest request)
    {
        if (UserSession is not null) return Reject(PlayerLoadStatus.Error, "A player is already logged in on this connection");
        if (!host.IsOpen) return Reject(PlayerLoadStatus.Error, "The server accepts no players at the moment");

        try
        {
            PlayerLoadStatus status = await LogInAsync(Credentials.FromProto(request.Credentials), ReadClientInfo(request.ClientInfo));
            host.LoginFailure = null;
            return status == PlayerLoadStatus.Ok ? new() { Success = true } : Reject(status, "These credentials cannot open an account");
        }
        catch (Exception error)
        {
            host.LoginFailure = error;
            Logger.Error($"A login failed: {error}");
            return Reject(PlayerLoadStatus.Error, "The player could not be loaded");
        }
        finally
        {
            if (UserSession is null) await ReleaseAsync();
        }

        static ProtoSessionStartResponse Reject(PlayerLoadStatus status, string message) => new() { Status = status, Message = message };
    }

    private protected override async Task<ProtoCloseSessionResponse> OnCloseSessionRequest(ProtoCloseSessionRequest request)
    {
        await LogOutAsync();

        // If a push arrived after the client has closed its session, the client would close the connection with an error.
        await pushes.DrainAsync(TimeToAnswerPushes);
        return new();
    }

    private protected override void OnConnectionError(ConnectionError connectionError) => Logger.Info("A client sent a connection error");

    private protected override void OnWarning(ProtoWarning warning) => Logger.Info("A client sent a warning");

    private async Task<PlayerLoadStatus> LogInAsync(Credentials credentials, ClientInfo client)
    {
        // The credentials are checked before the other session is disconnected, so that only the account's owner can do that. They are
        // checked again afterwards, because the account may have been deleted in the meantime.
        if (host.Stores.Accounts.Check(credentials) is not PlayerLoadStatus.Ok and var rejection) return rejection;
        slot = await host.Slots.AcquireAsync(credentials.Id, this, other =>
            other.Dismiss(ConnectionErrorReason.ConnectionErrorAnotherLogin, "The account has logged in elsewhere"));
        if (host.Stores.Accounts.Check(credentials) is not PlayerLoadStatus.Ok and var lateRejection) return lateRejection;

        try
        {
            await host.Stores.Accounts.SaveLoginAsync(credentials, client);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == SQLitePCL.raw.SQLITE_FULL)
        {
            // A full disk does not prevent a login. A game that runs its own host shows a message when a save fails.
            Logger.Error($"The time of a login could not be stored: {error}");
        }

        data = host.Load(credentials, client, clientAddress);

        // If the disk has delayed the login for too long, the connection has ended and another session may already use the record. This is
        // checked after loading, because the disk may also have delayed that.
        ObjectDisposedException.ThrowIf(slot is null, this);
        SetUserSession(await host.CreateSessionAsync(this, data));
        return PlayerLoadStatus.Ok;
    }

    private async Task LogOutAsync()
    {
        try
        {
            await DestroyUserSession();
        }
        finally
        {
            await ReleaseAsync();
        }
    }

    private async Task ReleaseAsync()
    {
        if (Interlocked.Exchange(ref data, null) is { } released) await released.DisposeAsync();
        Interlocked.Exchange(ref slot, null)?.Dispose();
    }

    private async Task EndAsync()
    {
        try
        {
            await LogOutAfterRunningCallAsync().WaitAsync(TimeUntilStuck);
        }
        catch (Exception error)
        {
            // If a call has not ended, the player is not saved, because half-finished changes would be worse than the last complete save.
            Logger.Critical($"{this} did not end in time, so its player is not saved: {error}");
            OnSaveFailed(error);
            await ReleaseAsync();
        }

        ended.SetResult();
    }

    private async Task LogOutAfterRunningCallAsync()
    {
        await sessionLock.WaitAsync();
        try
        {
            await LogOutAsync();
        }
        finally
        {
            sessionLock.Release();
        }
    }

    // Sends a notice without requesting a response, and does not wait for long, because the client may have disconnected or stopped
    // reading.
    private async Task NotifyAsync<T>(T notice) =>
        await Send(Constants.BackendMethodKey, notice).WaitAsync(TimeToDisconnect).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    private async Task SendPushAsync(ITarnelMessage push)
    {
        try
        {
            await base.SendInternalFinal(push, SendingOptions.Default);
        }
        catch (Exception error)
        {
            // The connection is closed, because without this push, the client's models would no longer match the player's session.
            Logger.Error($"{push} could not be sent: {error}");
            Close();
        }
    }
}
