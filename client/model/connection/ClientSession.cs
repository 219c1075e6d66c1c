using Brassfold.Common.Model.Logging;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Common;

public interface IClientSession;

/// <summary>
/// The base class of a game's session. If a call fails for any reason, it throws an <see cref="ExecutionInterruptException"/>.
/// </summary>
/// <remarks>
/// Calls complete on the main thread, in the same order as the server's pushes. Responses and pushes can both contain total amounts, so the
/// one that the server sent last must be applied last.
/// </remarks>
public class ClientSession(SessionCreationContext context) : BackendSessionClient(context), IClientSession
{
    private readonly PluginStatus status = new("ClientSessionStatus", actionsCount: 5);

    /// <summary>
    /// Whether the player has begun to log out. The connection is still open, but the server would reject another call, and the client
    /// would then close the connection.
    /// </summary>
    internal bool IsLoggingOut { get; set; }

    private static ExecutionOptions Default => ExecutionOptions.Default;

    public override Task ExecuteAsync(int methodIdentity) => ExecuteAsync(methodIdentity, Default);

    public override Task ExecuteAsync(string methodIdentity) => ExecuteAsync(methodIdentity, Default);

    public override Task ExecuteAsync<A>(int methodIdentity, A arg) => ExecuteAsync(methodIdentity, arg, Default);

    public override Task ExecuteAsync<A>(string methodIdentity, A arg) => ExecuteAsync(methodIdentity, arg, Default);

    public override Task<R> ExecuteAsync<R>(int methodIdentity) => ExecuteAsync<R>(methodIdentity, options: Default);

    public override Task<R> ExecuteAsync<R>(string methodIdentity) => ExecuteAsync<R>(methodIdentity, options: Default);

    public override Task<R> ExecuteAsync<A, R>(int methodIdentity, A arg) => ExecuteAsync<A, R>(methodIdentity, arg, Default);

    public override Task<R> ExecuteAsync<A, R>(string methodIdentity, A arg) => ExecuteAsync<A, R>(methodIdentity, arg, Default);

    public override Task ExecuteAsync(int methodIdentity, ExecutionOptions options) =>
        Call<object>(methodIdentity, options, inTurn => base.ExecuteAsync(methodIdentity, inTurn));

    public override Task ExecuteAsync(string methodIdentity, ExecutionOptions options) =>
        Call<object>(methodIdentity, options, inTurn => base.ExecuteAsync(methodIdentity, inTurn));

    public override Task ExecuteAsync<A>(int methodIdentity, A arg, ExecutionOptions options) =>
        Call<object>(methodIdentity, options, inTurn => base.ExecuteAsync(methodIdentity, arg, inTurn));

    public override Task ExecuteAsync<A>(string methodIdentity, A arg, ExecutionOptions options) =>
        Call<object>(methodIdentity, options, inTurn => base.ExecuteAsync(methodIdentity, arg, inTurn));

    public override Task<R> ExecuteAsync<R>(int methodIdentity, ExecutionOptions options) =>
        Call<R>(methodIdentity, options, inTurn => base.ExecuteAsync<R>(methodIdentity, options: inTurn));

    public override Task<R> ExecuteAsync<R>(string methodIdentity, ExecutionOptions options) =>
        Call<R>(methodIdentity, options, inTurn => base.ExecuteAsync<R>(methodIdentity, options: inTurn));

    public override Task<R> ExecuteAsync<A, R>(int methodIdentity, A arg, ExecutionOptions options) =>
        Call<R>(methodIdentity, options, inTurn => base.ExecuteAsync<A, R>(methodIdentity, arg, inTurn));

    public override Task<R> ExecuteAsync<A, R>(string methodIdentity, A arg, ExecutionOptions options) =>
        Call<R>(methodIdentity, options, inTurn => base.ExecuteAsync<A, R>(methodIdentity, arg, inTurn));

    public override Task Send(int methodIdentity) => Interruptible(methodIdentity, () => base.Send(methodIdentity));

    public override Task Send(string methodIdentity) => Interruptible(methodIdentity, () => base.Send(methodIdentity));

    public override Task Send<T>(int methodIdentity, T arg) => Interruptible(methodIdentity, () => base.Send(methodIdentity, arg));

    public override Task Send<T>(string methodIdentity, T arg) => Interruptible(methodIdentity, () => base.Send(methodIdentity, arg));

    /// <summary>Calls a method that returns a result only on some hosts. On the others, the result is null.</summary>
    protected Task<object?> ExecuteForAnyResultAsync<A>(string methodIdentity, A arg) =>
        Call<object?>(methodIdentity, Default, inTurn => base.ExecuteAsync(methodIdentity, arg, inTurn));

    private async Task Interruptible(object method, Func<Task> call)
    {
        status.OnAction($"{method}", internalCallsComplete: false);
        try
        {
            if (IsLoggingOut) throw new InvalidOperationException("The player has logged out");
            await call().WithObservedFailure();
            status.OnAction($"{method}", internalCallsComplete: true);
        }
        catch (Exception failure)
        {
            throw new ExecutionInterruptException(failure, suppressed: true);
        }
    }

    private Task<R> Call<R>(object method, ExecutionOptions options, Func<ExecutionOptions, Task> call)
    {
        // Created without RunContinuationsAsynchronously, so that the code that awaits the task continues inside SetResult, before the next
        // push is handled.
        var outcome = new TaskCompletionSource<R>();
        options.OnAnswer = answer =>
        {
            // If the result has the wrong type, the task is not completed here. The call below then fails, and its exception is passed to
            // the task.
            bool mayBeNull = typeof(R) == typeof(object) || (answer.HasResult && default(R) is null);
            if (answer.Result is R || (answer.Result is null && mayBeNull)) outcome.TrySetResult((R)answer.Result!);
        };

        Interruptible(method, () => call(options)).ContinueWithCallbacks(null, failure =>
        {
            status.OnAction($"{method}", internalCallsComplete: true);
            outcome.TrySetException(failure);
        });
        return outcome.Task;
    }
}
