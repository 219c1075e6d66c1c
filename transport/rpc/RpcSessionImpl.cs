namespace Tarnel.Rpc;

/// <summary>A session that executes remote calls with its own methods marked with <see cref="RemotingMethodAttribute"/>.</summary>
public abstract class RpcSessionImpl : RpcSession
{
    private readonly RemotingObjectScheme remotingObjectScheme;

    protected RpcSessionImpl(RpcSessionContext sessionContext) : base(sessionContext) =>
        remotingObjectScheme = new RemotingObjectScheme(sessionContext.RemotingInvocationRules, GetType());

    protected override Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request) =>
        remotingObjectScheme.ExecuteAsync(this, request);
}
