using Tarnel.Logging;
using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc;

/// <summary>What any session is built from.</summary>
public class RpcSessionContextBase(ILogManager logManager, IRpcConnectionInternal rpcConnectionInternal)
{
    public ILogManager LogManager => logManager;
    public IRpcConnection Connection => rpcConnectionInternal;
    public TimeProvider TimeProvider { get; init; } = TimeProvider.System;

    /// <summary>Whether errors carry our stack traces to the other side.</summary>
    public bool SendStackTraces { get; init; }

    internal IRpcConnectionInternal ConnectionInternal => rpcConnectionInternal;
}

/// <summary>What an <see cref="RpcSession"/> is built from.</summary>
public sealed class RpcSessionContext(
    int defaultExecutionTimeout,
    bool orderedExecution,
    int orderedExecutionMaxQueue,
    TaskScheduler taskScheduler,
    ILogManager logManager,
    IRpcConnectionInternal rpcConnectionInternal,
    RemotingInvocationRules remotingInvocationRules,
    AuthSessionBase? authSession) : RpcSessionContextBase(logManager, rpcConnectionInternal)
{
    public int DefaultExecutionTimeout => defaultExecutionTimeout;
    public bool OrderedExecution => orderedExecution;
    public int OrderedExecutionMaxQueue => orderedExecutionMaxQueue;
    public int OrderedExecutionMaxQueueSize { get; init; } = int.MaxValue;

    /// <summary>Where the other side's calls run. A session factory may choose another one before it makes the session.</summary>
    public TaskScheduler TaskScheduler { get; set; } = taskScheduler;

    public RemotingInvocationRules RemotingInvocationRules => remotingInvocationRules;

    /// <summary>The authentication that ran on this connection before, if any.</summary>
    /// <remarks>Promised to callers; the game itself does not use it.</remarks>
    public AuthSessionBase? AuthSession => authSession;
}
