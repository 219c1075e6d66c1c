namespace Tarnel.Rpc;

/// <summary>A session whose own methods, marked with <see cref="RemotingMethodAttribute"/>, are what the other side may call.</summary>
public abstract class RpcSessionImpl : RpcSession
{
    private readonly RemotingObjectScheme remotingObjectScheme;

    protected RpcSessionImpl(RpcSessionContext sessionContext) : base(sessionContext) =>
        remotingObjectScheme = new RemotingObjectScheme(sessionContext.RemotingInvocationRules, GetType());

    protected override Task<ExecutionResponse> ExecuteRequestAsync(ExecutionRequest request) =>
        remotingObjectScheme.ExecuteAsync(this, request);
}
