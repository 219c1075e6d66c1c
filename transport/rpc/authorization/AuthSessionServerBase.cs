/*
 * Runs a client's credential check on the context's scheduler and sends the verdict. The flag
 * isChecking admits one request, a rejection clears it, and a failure while the verdict is handled
 * closes the connection.
 */
using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc.Authorization;

/// <summary>Authenticates clients on the server. It runs one check at a time. After a rejection, the client can try again.</summary>
public abstract class AuthSessionServerBase(AuthSessionContext context) : AuthSessionBase(context)
{
    private readonly AuthSessionContext context = context;

    // Stays true after a success, so that a second request is rejected.
    private volatile bool isChecking;

    protected override void AuthenticationRequest(AuthenticationRequest request)
    {
        if (!request.HasArgument) throw new InvalidOperationException("Auth request has no argument");
        Logger.Debug($"{LogsSign} auth request received!");

        if (Interlocked.Exchange(ref isChecking, true))
        {
            _ = RejectAuthentication(new RemotingException("Authentication is already in progress", StatusCodeEnum.AccessDenied));
            return;
        }

        // A check that throws at once also ends up as a failed task. HideScheduler keeps tasks
        // started inside the check from picking up this scheduler by default.
        Task<object?> check = Task.Factory
            .StartNew(() => CheckAsync(request.Argument), CancellationToken.None, TaskCreationOptions.HideScheduler, context.TaskScheduler)
            .Unwrap();
        _ = AuthFinishedAsync(check);
    }

    private protected abstract Task<object?> CheckAsync(object? arg);

    private async Task AuthFinishedAsync(Task<object?> check)
    {
        // Waits without throwing. The cast is needed because Task<T> does not support
        // SuppressThrowing.
        await ((Task)check).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        try
        {
            // A cancelled check has no Exception, so check.Result throws and the catch below
            // closes the connection.
            if (check.Exception is { } error) await AuthFinishedFailed(RemotingException.From(error)).ConfigureAwait(false);
            else await AuthFinishedSuccess(check.Result).ConfigureAwait(false);
        }
        catch (Exception error)
        {
            Logger.Error($"{LogsSign} unhandled exception in auth processing: {error}");
            CloseConnection();
        }
    }

    private Task AuthFinishedSuccess(object? result)
    {
        Logger.Debug($"{LogsSign} auth done!");
        // If the callback throws, the client gets no success response and the connection closes.
        context.SuccessCallback?.Invoke(this);
        return SendTarnelMessage(new AuthenticationResponse { HasArgument = true, Argument = result });
    }

    private Task AuthFinishedFailed(RemotingException rejection)
    {
        Logger.Debug($"{LogsSign} auth failed: {rejection.Message}!");
        // Cleared before the rejection is sent, so that a client that retries at once is not told
        // that a check is in progress.
        isChecking = false;
        return RejectAuthentication(rejection);
    }
}
