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

/// <summary>The host's end of one connection, on which at most one player is logged in.</summary>
internal sealed partial class HostConnection : BackendRpcSession
{
    private static readonly TimeSpan TimeToLogIn = TimeSpan.FromSeconds(15);
    private static readonly TimeSpan TimeToHangUp = TimeSpan.FromSeconds(1);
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

    // Whatever touches the user session passes here, so that a save never sees a call half done.
    private readonly SemaphoreSlim gate = new(1);

    private IDisposable? slot;
    private DataLayer? data;
    private int dismissed;
    private volatile bool hasRefused;

    public HostConnection(HostContext host, RpcSessionContext context)
        : base(host, context)
    {
        this.host = host;
        pushes = new PushWindow(SendPushAsync, ((IRpcConnectionInternal)Connection).CreateRpcMessage, host.CallSize);
        opened = host.Time.GetTimestamp();
        clientAddress = (Connection.RemoteEndpoint as IPEndPoint)?.Address.ToString() ?? "";
    }

    /// <summary>Completes when the connection has closed and its player is saved.</summary>
    public Task Ended => ended.Task;

    /// <summary>
    /// When nobody has logged in for a while. At once would be too early: with a full host, those who come would throw each other out.
    /// </summary>
    protected override bool IsStrangers =>
        UserSession is null && slot is null && host.Time.GetElapsedTime(opened) > TimeToLogIn;

    protected override bool HasFinished => hasRefused;

    /// <summary>Tells the client why it must go, and hangs up if it does not.</summary>
    public void Dismiss(ConnectionErrorReason reason, string message)
    {
        if (Interlocked.Exchange(ref dismissed, 1) != 0) return;

        _ = Task.Run(async () =>
        {
            await NotifyAsync(new ConnectionError { Reason = reason, Message = message });
            await Task.WhenAny(Ended, Task.Delay(TimeToHangUp));
            Close();
        });
    }

    public Task WarnAsync(string message) => NotifyAsync(new ProtoWarning { Message = message });

    /// <summary>Saves what the last calls have changed, if that is due. While a call runs, this is left to its end.</summary>
    public async Task SaveIdlePlayerAsync()
    {
        if (!gate.Wait(0)) return;
        try
        {
            if (!IsClosed && UserSession is { } session) await session.SaveWhileIdleAsync();
        }
        finally
        {
            gate.Release();
        }
    }

    internal override void OnSaveFailed(Exception error)
    {
        if (data is { Player.Id: var playerId }) host.Stores.Players.NoteFailure(playerId, error);
    }

    protected override async Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request)
    {
        ExecutionResponse response;
        await gate.WaitAsync();
        try
        {
            response = IsClosed ? ExecutionResponse.NoResponse : await base.ExecuteRequestAsync(request);
        }
        finally
        {
            gate.Release();
        }

        // Both carry totals, so an answer must not overtake the pushes that were made before it.
        await pushes.FlushAsync(TimeToAnswerPushes);
        return response;
    }

    protected override bool Expects(Type messageClass) => Requests.Contains(messageClass) || UserSessionTakes(messageClass);

    protected override async Task OnAnsweredAsync()
    {
        await gate.WaitAsync();
        try
        {
            if (!IsClosed) await base.OnAnsweredAsync();
        }
        finally
        {
            gate.Release();
        }
    }

    /// <remarks>A client that is refused hangs up. One that goes on would be refused without end, at the cost of everybody else.</remarks>
    protected override void OnLocalExecutionException(LocalExecutionExceptionEventArgs args)
    {
        if (args.Exception.StatusCode != RemotingException.StatusCodeEnum.QueueExceeded) return;

        hasRefused = true;
        Dismiss(ConnectionErrorReason.ConnectionErrorUnknown, args.Exception.Message);
    }

    // The ordinary way to save: a client that quits just hangs up.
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
        if (UserSession is not null) return Refusal(PlayerLoadStatus.Error, "A session runs on this connection already");
        if (!host.IsOpen) return Refusal(PlayerLoadStatus.Error, "The server takes no players right now");

        try
        {
            PlayerLoadStatus status = await LogInAsync(Credentials.FromProto(request.Credentials), ReadClientInfo(request.ClientInfo));
            host.EntryFailure = null;
            return status == PlayerLoadStatus.Ok ? new() { Success = true } : Refusal(status, "The credentials open no account");
        }
        catch (Exception error)
        {
            host.EntryFailure = error;
            Logger.Error($"A login failed: {error}");
            return Refusal(PlayerLoadStatus.Error, "The player could not be loaded");
        }
        finally
        {
            if (UserSession is null) await ReleaseAsync();
        }

        static ProtoSessionStartResponse Refusal(PlayerLoadStatus status, string message) => new() { Status = status, Message = message };
    }

    private protected override async Task<ProtoCloseSessionResponse> OnCloseSessionRequest(ProtoCloseSessionRequest request)
    {
        await LogOutAsync();

        // A push that reached the client after it has dropped its session would break its connection.
        await pushes.DrainAsync(TimeToAnswerPushes);
        return new();
    }

    private protected override void OnConnectionError(ConnectionError connectionError) => Logger.Info("A client sent a connection error");

    private protected override void OnWarning(ProtoWarning warning) => Logger.Info("A client sent a warning");

    private async Task<PlayerLoadStatus> LogInAsync(Credentials credentials, ClientInfo client)
    {
        // Before the slot, or anybody could throw a player out; and again with it, as the account may have gone meanwhile.
        if (host.Stores.Accounts.Check(credentials) is not PlayerLoadStatus.Ok and var refusal) return refusal;
        slot = await host.Slots.TakeAsync(credentials.Id, this, rival =>
            rival.Dismiss(ConnectionErrorReason.ConnectionErrorAnotherLogin, "The account plays elsewhere now"));
        if (host.Stores.Accounts.Check(credentials) is not PlayerLoadStatus.Ok and var lateRefusal) return lateRefusal;

        try
        {
            await host.Stores.Accounts.NoteLoginAsync(credentials, client);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == SQLitePCL.raw.SQLITE_FULL)
        {
            // A full disk keeps nobody out of his town; he hears of it when he cannot be saved.
            Logger.Error($"A login could not be written down: {error}");
        }

        // If the disk has kept him waiting until he was given up, the record may be another session's by now.
        ObjectDisposedException.ThrowIf(slot is null, this);
        data = host.Load(credentials, client, clientAddress);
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
        if (Interlocked.Exchange(ref data, null) is { } held) await held.DisposeAsync();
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
            // A model that is half changed is worse than the last good record.
            Logger.Critical($"{this} did not end and is given up unsaved: {error}");
            OnSaveFailed(error);
            await ReleaseAsync();
        }

        ended.SetResult();
    }

    private async Task LogOutAfterRunningCallAsync()
    {
        await gate.WaitAsync();
        try
        {
            await LogOutAsync();
        }
        finally
        {
            gate.Release();
        }
    }

    // Sent without asking for an answer, and to a client that may be gone or deaf.
    private async Task NotifyAsync<T>(T notice) =>
        await Send(Constants.BackendMethodKey, notice).WaitAsync(TimeToHangUp).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);

    private async Task SendPushAsync(ITarnelMessage push)
    {
        try
        {
            await base.SendInternalFinal(push, SendingOptions.Default);
        }
        catch (Exception error)
        {
            // Without this push the client's models no longer match the session's.
            Logger.Error($"{push} could not be sent: {error}");
            Close();
        }
    }
}
