using Tarnel.Logging;
using Tarnel.Rpc.Authorization;

namespace Tarnel.Rpc;

/// <summary>The data and services from which all types of sessions are created.</summary>
public class RpcSessionContextBase(ILogManager logManager, IRpcConnectionInternal rpcConnectionInternal)
{
    public ILogManager LogManager => logManager;
    public IRpcConnection Connection => rpcConnectionInternal;
    public TimeProvider TimeProvider { get; init; } = TimeProvider.System;

    /// <summary>Whether error responses contain this side's stack traces.</summary>
    public bool SendStackTraces { get; init; }

    internal IRpcConnectionInternal ConnectionInternal => rpcConnectionInternal;
}

/// <summary>The data and services from which an <see cref="RpcSession"/> is created.</summary>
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

    /// <summary>The scheduler for the calls of the other side. A session factory can replace it before it creates the session.</summary>
    public TaskScheduler TaskScheduler { get; set; } = taskScheduler;

    public RemotingInvocationRules RemotingInvocationRules => remotingInvocationRules;

    /// <summary>The session that authenticated the client on this connection, if any.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public AuthSessionBase? AuthSession => authSession;
}
