/*
 * Gives the RPC tests a session with remote methods and a password check for the login. Calls
 * reach the private methods marked RemotingMethod, which return a value, throw, or leave a trace
 * in Notes. A test reads Notes, RemoteFailures and TimesClosed from outside, so these are
 * concurrent queues and an interlocked counter. WaitAtGate and PasswordCheck both wait for a task
 * that the test completes, which holds a call or a login open.
 */
using System.Collections.Concurrent;
using Tarnel.Rpc;
using Tarnel.Rpc.Authorization;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using Tarnel.Tests.Schemas;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Tests;

/// <summary>Provides ordinary remote methods for the tests. Client and server both use this class.</summary>
internal sealed class TestSession(RpcSessionContext context) : RpcSessionImpl(context)
{
    private int timesClosed;

    public RpcSessionContext Context { get; } = context;
    public ConcurrentQueue<object?> Notes { get; } = new();
    public ConcurrentQueue<RemotingException> RemoteFailures { get; } = new();
    /// <summary>
    /// Completed once a call has reached WaitAtGate, so a test can await it and then act while the
    /// call is certainly pending.
    /// </summary>
    public TaskCompletionSource Entered { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    public TaskCompletionSource Gate { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
    public int TimesClosed => timesClosed;
    public bool IsFinished { get; set; }

    protected internal override bool HasFinished => IsFinished;

    protected override void OnClose(OnCloseEventArgs args) => Interlocked.Increment(ref timesClosed);

    protected override void OnRemoteExecutionException(RemoteExecutionExceptionEventArgs args) => RemoteFailures.Enqueue(args.Exception);

    [RemotingMethod]
    private object? Echo(object? value) => value;

    [RemotingMethod(7)]
    private int Twice(int value) => 2 * value;

    [RemotingMethod]
    private void Note(object? value) => Notes.Enqueue(value);

    [RemotingMethod("ApplyPromocodeResponse")]
    private void OnPromocode(ApplyPromocodeResponse response) => Notes.Enqueue(response);

    [RemotingMethod]
    private void NoteContext() => Notes.Enqueue(SynchronizationContext.Current);

    [RemotingMethod]
    private Task PushBack(object? value) => Send(nameof(Note), value);

    /// <summary>
    /// Waits for 0, 1 or 2 ms, for example 2 ms for 5 and none for 6, so calls that overlap can
    /// reach Notes in another order than they started. Values must not be negative: a remainder of
    /// -1 would wait forever and -2 would throw.
    /// </summary>
    [RemotingMethod]
    private async Task NoteSlowly(int value)
    {
        await Task.Delay(value % 3);
        Notes.Enqueue(value);
    }

    [RemotingMethod]
    private async Task<string> WaitAtGate()
    {
        // Several calls may wait at the same gate; SetResult would throw at the second one.
        Entered.TrySetResult();
        await Gate.Task;
        return "through";
    }

    [RemotingMethod]
    private void Crash() => throw new InvalidOperationException("outer", new FormatException("the cause"));

    [RemotingMethod]
    private void Refuse() => throw new RemotingException("not today", StatusCodeEnum.UserDefined);

    [RemotingMethod]
    private Unregistered ReturnUnregistered() => new();
}

/// <summary>Accepts clients that send the correct password. Tests can delay the response to the client with <see cref="Gate"/>.</summary>
internal sealed class PasswordCheck : IAuthSessionFactory
{
    public const string Password = "open sesame";

    /// <summary>
    /// Completed by default, so that the login is answered without a delay.
    /// </summary>
    public Task Gate { get; init; } = Task.CompletedTask;

    public AuthSessionBase CreateSession(AuthSessionContext context) => new Check(context, Gate);

    private sealed class Check(AuthSessionContext context, Task gate) : AuthSessionServerAsync(context)
    {
        protected override async Task<object?> Auth(object? arg)
        {
            await gate;
            // Null counts as a wrong password, but an argument of another type than string fails
            // at the cast with an InvalidCastException.
            return (string?)arg == Password ? "welcome" : throw new RemotingException("Wrong password", StatusCodeEnum.AccessDenied);
        }
    }
}
