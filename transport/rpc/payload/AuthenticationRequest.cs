using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>A client's request to be let in; its argument is the credentials.</summary>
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
