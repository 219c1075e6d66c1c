using Tarnel.Logging;

namespace Tarnel.Rpc.Authorization;

/// <summary>Told that a client has passed, before the client is.</summary>
public delegate void DAuthPassedCallback(AuthSessionBase authSession);

/// <summary>What an authentication session is built from.</summary>
public sealed class AuthSessionContext(
    TaskScheduler taskScheduler, ILogManager logManager, IRpcConnectionInternal rpcConnectionInternal, DAuthPassedCallback? successCallback)
    : RpcSessionContextBase(logManager, rpcConnectionInternal)
{
    public TaskScheduler TaskScheduler { get; } = taskScheduler ?? throw new ArgumentNullException(nameof(taskScheduler));
    public DAuthPassedCallback? SuccessCallback => successCallback;
}
