using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;

namespace Brassfold.Common;

public interface IClientSession;

/// <summary>The base of a game's session: whatever goes wrong, a call fails with an <see cref="ExecutionInterruptException"/>.</summary>
/// <remarks>
/// A call ends on the main thread, in its place among the pushes. Answers and pushes both carry totals, so whichever was sent
/// last must be applied last.
/// </remarks>
public class ClientSession(SessionCreationContext context) : BackendSessionClient(context), IClientSession
{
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
        Call<object>(options, inTurn => base.ExecuteAsync(methodIdentity, inTurn));

    public override Task ExecuteAsync(string methodIdentity, ExecutionOptions options) =>
        Call<object>(options, inTurn => base.ExecuteAsync(methodIdentity, inTurn));

    public override Task ExecuteAsync<A>(int methodIdentity, A arg, ExecutionOptions options) =>
        Call<object>(options, inTurn => base.ExecuteAsync(methodIdentity, arg, inTurn));

    public override Task ExecuteAsync<A>(string methodIdentity, A arg, ExecutionOptions options) =>
        Call<object>(options, inTurn => base.ExecuteAsync(methodIdentity, arg, inTurn));

    public override Task<R> ExecuteAsync<R>(int methodIdentity, ExecutionOptions options) =>
        Call<R>(options, inTurn => base.ExecuteAsync<R>(methodIdentity, options: inTurn));

    public override Task<R> ExecuteAsync<R>(string methodIdentity, ExecutionOptions options) =>
        Call<R>(options, inTurn => base.ExecuteAsync<R>(methodIdentity, options: inTurn));

    public override Task<R> ExecuteAsync<A, R>(int methodIdentity, A arg, ExecutionOptions options) =>
        Call<R>(options, inTurn => base.ExecuteAsync<A, R>(methodIdentity, arg, inTurn));

    public override Task<R> ExecuteAsync<A, R>(string methodIdentity, A arg, ExecutionOptions options) =>
        Call<R>(options, inTurn => base.ExecuteAsync<A, R>(methodIdentity, arg, inTurn));

    public override Task Send(int methodIdentity) => Interruptible(() => base.Send(methodIdentity));

    public override Task Send(string methodIdentity) => Interruptible(() => base.Send(methodIdentity));

    public override Task Send<T>(int methodIdentity, T arg) => Interruptible(() => base.Send(methodIdentity, arg));

    public override Task Send<T>(string methodIdentity, T arg) => Interruptible(() => base.Send(methodIdentity, arg));

    private static async Task Interruptible(Func<Task> call)
    {
        try
        {
            await call();
        }
        catch (Exception failure)
        {
            throw new ExecutionInterruptException(failure, suppressed: true);
        }
    }

    private static Task<R> Call<R>(ExecutionOptions options, Func<ExecutionOptions, Task> call)
    {
        // Its waiters go on inside SetResult, which is what keeps them ahead of the next push.
        var outcome = new TaskCompletionSource<R>();
        options.OnAnswer = answer =>
        {
            if (answer.Result is R result) outcome.TrySetResult(result);
            else if (typeof(R) == typeof(object) || (answer is { HasResult: true, Result: null } && default(R) is null)) outcome.TrySetResult(default!);

            // Any other answer is not what was asked for, and fails the call below.
        };

        Interruptible(() => call(options)).ContinueWithCallbacks(null, failure => outcome.TrySetException(failure));
        return outcome.Task;
    }
}
