using Tarnel.Logging;
using Tarnel.Rpc.Events;
using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc;

/// <summary>Carries remote calls in both directions over one connection; it closes once and is never reopened.</summary>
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

    /// <summary>Whether the peer has yet to say who he is, though he may call. A full server may give his place to another.</summary>
    protected internal virtual bool IsStrangers => false;

    public virtual bool Close()
    {
        if (Interlocked.Exchange(ref closed, true)) return false;

        CloseConnection();
        if (failures.TakeLeftOut() is > 0 and var unwritten) Logger.Error($"{LogsSign} {unwritten} more failed calls were not written");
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

    protected override void AuthenticationRequest(AuthenticationRequest request) =>
        _ = RefuseAuthentication(new RemotingException("Authentication is not implemented", StatusCodeEnum.AccessDenied));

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
