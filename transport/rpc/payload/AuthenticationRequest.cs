using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>A client's authentication request. Its argument contains the credentials.</summary>
public sealed class AuthenticationRequest : RemotingPayload
{
    public override void WriteTo(IRpcMessage message)
    {
        message.WriteEnvelope(MessageType.AuthenticateRequest);
        WriteArgument(message);
    }

    public override void MergeFrom(IRpcMessage message) => ReadArgument(message);

    public override string ToString() => "AuthenticationRequest[data_hidden]";
}
