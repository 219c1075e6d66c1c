using Brassfold.Common.Model.Logging;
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
    private readonly PluginStatus status = new("ClientSessionStatus", actionsCount: 5);

    /// <summary>Set when the player begins to log out. The connection stays, but would not survive another call of his.</summary>
    internal bool IsLeft { get; set; }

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

    /// <summary>For a method whose result some hosts leave out; then it is null.</summary>
    protected Task<object?> ExecuteForAnyResultAsync<A>(string methodIdentity, A arg) =>
        Call<object?>(methodIdentity, Default, inTurn => base.ExecuteAsync(methodIdentity, arg, inTurn));

    private async Task Interruptible(object method, Func<Task> call)
    {
        status.OnAction($"{method}", internalCallsComplete: false);
        try
        {
            if (IsLeft) throw new InvalidOperationException("The player has logged out");
            await call().UntilTheGameEnds();
            status.OnAction($"{method}", internalCallsComplete: true);
        }
        catch (Exception failure)
        {
            throw new ExecutionInterruptException(failure, suppressed: true);
        }
    }

    private Task<R> Call<R>(object method, ExecutionOptions options, Func<ExecutionOptions, Task> call)
    {
        // Its waiters go on inside SetResult, which is what keeps them ahead of the next push.
        var outcome = new TaskCompletionSource<R>();
        options.OnAnswer = answer =>
        {
            // An answer of another type than was asked for fails the call below.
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
