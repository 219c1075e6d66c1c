/*
 * Carries the exception of a failed call, with the id and method key of its request. WriteTo puts
 * an envelope before the fields, while MergeFrom starts behind it and must read the fields in the
 * order in which they were written.
 */
using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>The response to a call that failed or was rejected.</summary>
public sealed class RemotingResponseError(uint requestId, object methodKey, RemotingException remotingException) : ITarnelMessage
{
    private const byte NumberKey = 1;
    private const byte TextKey = 0;

    /// <summary>Creates an empty object for <see cref="MergeFrom"/>.</summary>
    public RemotingResponseError() : this(0, "", null!)
    {
    }

    public uint RequestId { get; set; } = requestId;
    public object MethodKey { get; set; } = methodKey;
    public ulong ExecutionTime { get; set; }
    /// <summary>
    /// Null after the parameterless constructor until MergeFrom or a caller sets it. WriteTo needs
    /// it to be set.
    /// </summary>
    public RemotingException Exception { get; set; } = remotingException;

    public void WriteTo(IRpcMessage message)
    {
        message.WriteEnvelope(MessageType.RpcResponseError);
        // Precedes the key because the reader must know its form first: key 42 gives 1, key "Ping"
        // gives 0.
        message.Write(MethodKey is int ? NumberKey : TextKey);
        message.WriteMethodKey(MethodKey);
        message.WriteVarInt(RequestId);
        message.WriteVarInt(ExecutionTime);
        Exception.WriteTo(message);
    }

    public void MergeFrom(IRpcMessage message)
    {
        MethodKey = message.ReadMethodKey(isNumber: message.ReadByte() == NumberKey);
        RequestId = message.ReadVarUInt32();
        ExecutionTime = message.ReadVarUInt64();
        Exception = RemotingException.ReadFrom(message);
    }

    public override string ToString() => $"{nameof(RemotingResponseError)}[id={RequestId},method={MethodKey},exc={Exception?.Message}]";
}
