using Tarnel.Rpc;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Messages.Backend;

namespace Zelkor.ZelkorLib.Backend;

/// <summary>One side of a backend connection. It passes each request to a protocol handler or to the user session.</summary>
public abstract class BackendRpcSession : RpcSession
{
    private const string PlayerLabel = "player_id";

    private readonly BackendRpcSessionContext backendContext;
    private readonly RemotingInvocationRules invocationRules;
    private volatile Installed? installed;
    private volatile RemotingObjectScheme? lastScheme;
    private volatile bool broken;

    private protected BackendRpcSession(BackendRpcSessionContext backendContext, RpcSessionContext context)
        : base(context)
    {
        this.backendContext = backendContext;
        invocationRules = context.RemotingInvocationRules;
    }

    public BackendSession? UserSession => installed?.Session;

    public void SetUserSession(BackendSession session)
    {
        ArgumentNullException.ThrowIfNull(session);
        var started = new Installed(session, new RemotingObjectScheme(invocationRules, session.GetType()));
        if (Interlocked.CompareExchange(ref installed, started, null) is not null)
            throw new InvalidOperationException("User session already started");
        lastScheme = started.Scheme;

        Logger.Meta[PlayerLabel] = session.PlayerId;
        Logger.Info($"{session} initialized!");
    }

    public virtual Task DestroyUserSession()
    {
        // The session is removed before its close hook runs. If the hook closes the connection, this method runs again and finds no
        // session.
        if (Interlocked.Exchange(ref installed, null) is not { Session: var session }) return Task.CompletedTask;

        Task destroyed = session.DestroyAsync();
        Logger.Info($"{session} destroyed!");
        Logger.Meta.Remove(PlayerLabel);
        return destroyed;
    }

    public void InvokeUserTimers()
    {
        if (!IsClosed) UserSession?.InvokeTimers(backendContext.Context);
    }

    public void CheckBroken()
    {
        if (broken) throw new RemotingException("Session has encountered errors and got broken", RemotingException.StatusCodeEnum.Internal);
    }

    public void SetBroken() => broken = true;

    public override string ToString() => $"{GetType().Name}[userSession={UserSession},connection={Connection},closed={IsClosed}]";

    internal Task<R> ExecuteInternalAsync<A, R>(A arg, CancellationToken cancellation = default) =>
        ExecuteAsync<A, R>(Constants.BackendMethodKey, arg, ExecutionOptions.Default.WithCancellationToken(cancellation));

    internal Task<R> ExecuteInternalAsync<A, R>(A arg, int timeout) =>
        ExecuteAsync<A, R>(Constants.BackendMethodKey, arg, ExecutionOptions.Default.WithTimeout(timeout));

    /// <summary>Handles the error if the player could not be saved. Only the host overrides this.</summary>
    internal virtual void OnSaveFailed(Exception error)
    {
    }

    protected override void OnClose(OnCloseEventArgs args) => _ = DestroyUserSession();

    // Passes the backend's own requests, such as a login, to their handlers, and all others to the methods of the user session. The type of
    // the argument shows which kind of request it is.
    protected override async Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request)
    {
        CheckBroken();
        switch (request.Argument)
        {
            case ProtoSessionStartRequest start:
                return ExecutionResponse.FromResult(await OnStartSession(start).ConfigureAwait(false));
            case ProtoProjectSettingsRequest settings:
                return ExecutionResponse.FromResult(OnProjectSettingsRequest(settings));
            case ProtoRegisterRequest register:
                return ExecutionResponse.FromResult(await OnRegisterRequest(register).ConfigureAwait(false));
            case ProtoRestoreAccountRequest restore:
                return ExecutionResponse.FromResult(await OnRestoreAccountRequest(restore).ConfigureAwait(false));
            case ProtoCloseSessionRequest close:
                return ExecutionResponse.FromResult(await OnCloseSessionRequest(close).ConfigureAwait(false));
            case ProtoDeleteAccountRequest delete:
                return ExecutionResponse.FromResult(await OnDeleteAccountRequest(delete).ConfigureAwait(false));
            case ConnectionError error:
                OnConnectionError(error);
                return ExecutionResponse.NoResponse;
            case ProtoWarning warning:
                OnWarning(warning);
                return ExecutionResponse.NoResponse;
            default:
                (BackendSession session, RemotingObjectScheme scheme) = installed
                    ?? throw new InvalidOperationException("User session isn't started or already destroyed. Can't execute method");
                ExecutionResponse response = await scheme.ExecuteAsync(session, request).ConfigureAwait(false);
                await session.CompleteCallAsync().ConfigureAwait(false);
                return response;
        }
    }

    protected override Task OnAnsweredAsync()
    {
        UserSession?.FollowAnswer();
        return Task.CompletedTask;
    }

    protected override async Task RemoteExecutionWrapper(RemotingRequest request, ExecutionOptions options, Task executionTask)
    {
        try
        {
            await base.RemoteExecutionWrapper(request, options, executionTask).ConfigureAwait(false);
        }
        catch (TimeoutException)
        {
            var timeout = new RemotingException("Request timeout", RemotingException.StatusCodeEnum.Timeout);
            OnRemoteExecutionException(new RemoteExecutionExceptionEventArgs(new ExecutionRequest(request), timeout));
            throw;
        }
    }

    /// <summary>
    /// Whether the user session accepts arguments of this type. This also works after the session has ended. A late call then gets an error
    /// response. If its argument were not accepted, the call would close the connection.
    /// </summary>
    private protected bool IsUserSessionMethod(Type argument) => lastScheme?.Takes(argument) ?? false;

    // By default, the handler of each backend request rejects it. Client and server override the handlers of the requests that they accept.
    private protected virtual Task<ProtoSessionStartResponse> OnStartSession(ProtoSessionStartRequest request) =>
        throw new NotSupportedException();

    private protected virtual ProtoProjectSettingsResponse OnProjectSettingsRequest(ProtoProjectSettingsRequest request) =>
        throw new NotSupportedException();

    private protected virtual Task<ProtoRegisterResponse> OnRegisterRequest(ProtoRegisterRequest request) =>
        throw new NotSupportedException();

    private protected virtual Task<ProtoRestoreAccountResponse> OnRestoreAccountRequest(ProtoRestoreAccountRequest request) =>
        throw new NotSupportedException();

    private protected virtual Task<ProtoCloseSessionResponse> OnCloseSessionRequest(ProtoCloseSessionRequest request) =>
        throw new NotSupportedException();

    private protected virtual Task<ProtoDeleteAccountResponse> OnDeleteAccountRequest(ProtoDeleteAccountRequest request) =>
        throw new NotSupportedException();

    private protected virtual void OnConnectionError(ConnectionError connectionError) => throw new NotSupportedException();

    private protected virtual void OnWarning(ProtoWarning warning) => throw new NotSupportedException();

    private sealed record Installed(BackendSession Session, RemotingObjectScheme Scheme);
}
