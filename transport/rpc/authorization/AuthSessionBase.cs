using Tarnel.Rpc.Payload;
using static Tarnel.Rpc.Payload.RemotingException;

namespace Tarnel.Rpc.Authorization;

/// <summary>Handles a connection until the client is authenticated. It rejects all remote calls.</summary>
public abstract class AuthSessionBase(AuthSessionContext context) : RpcSessionBase(context)
{
    private protected override bool RejectsCalls => true;

    protected override void RemotingRequest(RemotingRequest request) =>
        RespondWithError(request, new RemotingException("Authentication required", StatusCodeEnum.AccessDenied));
}
