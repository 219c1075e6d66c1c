using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>The answer to a call that succeeded; its argument is the method's result.</summary>
public sealed class RemotingResponse : RemotingPayload
{
    public uint RequestId { get; set; }

    /// <summary>How long the method ran, in units of 100 nanoseconds.</summary>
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
