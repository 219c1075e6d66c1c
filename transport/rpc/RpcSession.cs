/*
 * Prepares the execution of incoming calls on the context's scheduler and tears the session down.
 * Close sets the flag first, then closes the connection, reports omitted log lines, fails the
 * requests it takes from the request table and finally runs the OnClose hook. An exception in a
 * hook is logged and goes no further.
 */
using Tarnel.Logging;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc;

/// <summary>Sends and receives remote calls over one connection. A closed session cannot be reopened.</summary>
public abstract partial class RpcSession : RpcSessionBase, IRpcSession
{
    private const int FailuresLoggedPerMinute = 10;

    private readonly RpcSessionContext context;
    private volatile bool closed;

    protected RpcSession(RpcSessionContext sessionContext) : base(sessionContext)
    {
        context = sessionContext;
        TaskScheduler scheduler = context.TaskScheduler ?? throw new ArgumentNullException(nameof(context.TaskScheduler));
        failures = new LineQuota(FailuresLoggedPerMinute, context.TimeProvider);
        incoming = new ExecutionQueue(scheduler, context.OrderedExecution,
            context.OrderedExecutionMaxQueue, context.OrderedExecutionMaxQueueSize, ExecuteRequestInternalAsync);
    }

    public virtual bool IsClosed => closed;

    /// <summary>
    /// Whether the other side is not logged in, although it may send calls. A full server may close such a connection to admit another
    /// client.
    /// </summary>
    protected internal virtual bool IsUnauthenticated => false;

    public virtual bool Close()
    {
        // The atomic exchange admits one caller even if several threads close at once. The others
        // get false and skip the cleanup.
        if (Interlocked.Exchange(ref closed, true)) return false;

        CloseConnection();
        if (failures.TakeOmittedCount() is > 0 and var omitted) Logger.Error($"{LogsSign} {omitted} more failed calls were not logged");
        // No response can arrive any more, so each request gets its own error with
        // ConnectionIssues.
        foreach (RemotingRequest request in requests.Close())
        {
            var error = new RemotingException($"{GetType().Name} was closed prematurely!", StatusCodeEnum.ConnectionIssues);
            request.SetError(error);
        }

        try
        {
            OnClose(new OnCloseEventArgs());
        }
        catch (Exception error)
        {
            Logger.Error($"{LogsSign} got an unhandled exception on {GetType().Name}.{nameof(OnClose)}: {error}");
        }
        Logger.Debug($"{LogsSign} {this} closed!");
        return true;
    }

    protected virtual void OnClose(OnCloseEventArgs args)
    {
    }

    /// <summary>
    /// Answers with AccessDenied. The base handler would throw instead, and OnMessage would then
    /// close the connection.
    /// </summary>
    protected override void AuthenticationRequest(AuthenticationRequest request) =>
        _ = RejectAuthentication(new RemotingException("Authentication is not implemented", StatusCodeEnum.AccessDenied));

    /// <summary>
    /// A tick is 100 ns, so 25,000 ticks give 2.5 ms. The cast to float keeps the fraction that an
    /// integer division would drop.
    /// </summary>
    private static float ToMilliseconds(ulong ticks) => ticks / (float)TimeSpan.TicksPerMillisecond;

    private void RunFailureHook(string name, Action hook)
    {
        try
        {
            hook();
        }
        catch (Exception error)
        {
            Logger.Error($"{LogsSign} got an unhandled exception in {name}(): {error}");
        }
    }
}
