using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc.Authorization;

/// <summary>Holds a connection until its peer is known, and refuses every remote call meanwhile.</summary>
public abstract class AuthSessionBase(AuthSessionContext context) : RpcSessionBase(context)
{
    private protected override bool RefusesCalls => true;

    protected override void RemotingRequest(RemotingRequest request) =>
        AnswerWithError(request, new RemotingException("Authentication required", StatusCodeEnum.AccessDenied));
}
