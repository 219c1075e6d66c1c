using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>The type of an RPC message, which is the second byte of its header.</summary>
public enum MessageType : byte
{
    RpcRequest = 1,
    RpcResponse = 2,
    RpcResponseError = 3,
    AuthenticateRequest = 4,
    AuthenticateResponse = 5,
}

/// <summary>Reads and writes fields that several types of messages have.</summary>
internal static class PayloadFields
{
    public static void WriteEnvelope(this IRpcMessage message, MessageType kind)
    {
        message.Write(RpcSessionBase.MESSAGE_TOKEN);
        message.Write((byte)kind);
    }

    public static void WriteMethodKey(this IRpcMessage message, object key)
    {
        if (key is int number) message.WriteVarInt(number);
        else message.Write(key.ToString()!);
    }

    public static object ReadMethodKey(this IRpcMessage message, bool isNumber) => isNumber ? message.ReadVarInt32() : message.ReadString();
}
