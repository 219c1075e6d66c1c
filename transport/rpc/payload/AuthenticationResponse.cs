using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>The server's response to an authentication request. It contains either a result or an exception.</summary>
public sealed class AuthenticationResponse : RemotingPayload
{
    public RemotingException? Exception { get; set; }

    public override void WriteTo(IRpcMessage message)
    {
        message.WriteEnvelope(MessageType.AuthenticateResponse);
        WriteArgument(message);
        message.Write(Exception is not null);
        Exception?.WriteTo(message);
    }

    public override void MergeFrom(IRpcMessage message)
    {
        ReadArgument(message);
        Exception = (message.ReadByte() & 1) != 0 ? RemotingException.ReadFrom(message) : null;
    }

    public override string ToString() => Exception is null
        ? $"AuthenticationResponse[success=true, has_arg={HasArgument}]"
        : $"AuthenticationResponse[success=false, ex={Exception.Message}]";
}
