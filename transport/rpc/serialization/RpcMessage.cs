using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Serialization;

/// <summary>A message that can also contain the values of remote calls.</summary>
public interface IRpcMessage : IRawMessage
{
    object? ReadObject();
    void WriteObject(object? value);
}

/// <summary>
/// Reads and writes values in a raw message, which it owns. It uses the body and the current position of the raw message.
/// </summary>
public sealed class RpcMessage(RpcSerializer serializer, RawMessage message) : BaseRawMessage(message), IRpcMessage
{
    private readonly RawMessage message = message;

    /// <summary>Checks messages before they are parsed. If null, all registered messages of any size are accepted.</summary>
    internal MessageGuard? Guard { get; init; }

    /// <summary>Whether messages are skipped and read as null, even if their type is not registered.</summary>
    internal bool SkipsMessages { get; set; }

    public static explicit operator RawMessage(RpcMessage rpcMessage) => rpcMessage.message;

    public object? ReadObject() => serializer.ParseBinary(this, Guard, SkipsMessages);

    public void WriteObject(object? value) => serializer.WriteBinary(this, value);

    public override void Dispose()
    {
        message.Dispose();
        base.Dispose();
    }
}
