using Tarnel.Logging;

namespace Tarnel.Rpc.Authorization;

/// <summary>Handles the successful authentication of a client, before the client is notified.</summary>
public delegate void DAuthPassedCallback(AuthSessionBase authSession);

/// <summary>The data and services from which an authentication session is created.</summary>
public sealed class AuthSessionContext(
    TaskScheduler taskScheduler, ILogManager logManager, IRpcConnectionInternal rpcConnectionInternal, DAuthPassedCallback? successCallback)
    : RpcSessionContextBase(logManager, rpcConnectionInternal)
{
    public TaskScheduler TaskScheduler { get; } = taskScheduler ?? throw new ArgumentNullException(nameof(taskScheduler));
    public DAuthPassedCallback? SuccessCallback => successCallback;
}
