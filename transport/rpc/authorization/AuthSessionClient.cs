/*
 * Sends the credentials once and waits for the verdict. Start sends the request and then awaits
 * the outcome, which AuthenticationResponse or a cancellation completes. Whichever comes first
 * decides it, and later attempts have no effect.
 */
using Tarnel.Rpc.Payload;
using Tarnel.Util;

namespace Tarnel.Rpc.Authorization;

/// <summary>The client's side of one authentication exchange.</summary>
public sealed class AuthSessionClient(AuthSessionContext context) : AuthSessionBase(context)
{
    /// <summary>
    /// Continuations run asynchronously, so the code after Start's await does not run inside the
    /// message handler.
    /// </summary>
    private readonly TaskCompletionSource outcome = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private bool started;

    /// <summary>The server's response to the successful authentication.</summary>
    public object? AuthResult { get; private set; }

    /// <summary>Whether this session is over. If it succeeded, further messages belong to the connection's next session.</summary>
    internal bool IsFinished => outcome.Task.IsCompleted;

    public async Task<object?> Start(object? arg, CancellationToken cancellationToken)
    {
        // The flag is set before the cancellation check, so a Start with an already cancelled
        // token also uses up the only attempt.
        if (Interlocked.Exchange(ref started, true)) throw new InvalidOperationException("Start could be called only once");

        cancellationToken.ThrowIfCancellationRequested();
        await SendTarnelMessage(new AuthenticationRequest { HasArgument = true, Argument = arg }).ConfigureAwait(false);
        Logger.Debug($"{LogsSign} auth request sent!");

        using (cancellationToken.Register(() => outcome.TryFail(new OperationCanceledException("Authentication cancelled"))))
            await outcome.Task.ConfigureAwait(false);
        return AuthResult;
    }

    protected override void AuthenticationResponse(AuthenticationResponse response)
    {
        Logger.Debug($"{LogsSign} auth response received {response}");
        if (response.Exception is { } rejection)
        {
            Logger.Debug($"#{Id} auth failed: {rejection.Message}!");
            outcome.TryFail(rejection);
            return;
        }

        Logger.Debug($"{LogsSign} auth done!");
        // The result must be stored before the outcome completes, since Start reads it as soon as
        // its await ends.
        AuthResult = response.Argument;
        outcome.TrySetResult();
    }
}
