using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Serialization;

/// <summary>A message body that can also hold the values of remote calls.</summary>
public interface IRpcMessage : IRawMessage
{
    object? ReadObject();
    void WriteObject(object? value);
}

/// <summary>A raw message seen through a serializer; it shares the body and cursor of the message, and owns it.</summary>
public sealed class RpcMessage(RpcSerializer serializer, RawMessage message) : BaseRawMessage(message), IRpcMessage
{
    private readonly RawMessage message = message;

    /// <summary>Without one, any registered message of any size is read.</summary>
    internal MessageGuard? Guard { get; init; }

    /// <summary>Passes messages over, also those of types that nobody here knows, and reads nothing in their place.</summary>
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
