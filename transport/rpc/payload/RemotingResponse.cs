using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>The response to a successful call. Its argument is the result of the method.</summary>
public sealed class RemotingResponse : RemotingPayload
{
    public uint RequestId { get; set; }

    /// <summary>How long the method was executed, in units of 100 nanoseconds.</summary>
    public ulong ExecutionTime { get; set; }

    public override void WriteTo(IRpcMessage message)
    {
        message.WriteEnvelope(MessageType.RpcResponse);
        message.WriteVarInt(RequestId);
        message.WriteVarInt(ExecutionTime);
        WriteArgument(message);
    }

    public override void MergeFrom(IRpcMessage message)
    {
        RequestId = message.ReadVarUInt32();
        ExecutionTime = message.ReadVarUInt64();
        ReadArgument(message);
    }

    public override string ToString() => $"{nameof(RemotingResponse)}[id={RequestId},arg={ArgumentName}]";
}
