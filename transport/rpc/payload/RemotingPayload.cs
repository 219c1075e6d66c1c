using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>The base class for messages with an optional value. The lowest bit of the flags shows whether there is one.</summary>
public abstract class RemotingPayload : ITarnelMessage
{
    private const int HasArgumentBit = 1;

    public bool HasArgument { get; set; }
    public object? Argument { get; set; }

    /// <summary>The type of the argument for the log, which must not contain the value itself.</summary>
    private protected string ArgumentName => Argument?.GetType().Name ?? "None";

    public abstract void WriteTo(IRpcMessage message);
    public abstract void MergeFrom(IRpcMessage message);

    private protected void WriteArgument(IRpcMessage message, int otherFlags = 0)
    {
        message.Write((byte)(otherFlags | (HasArgument ? HasArgumentBit : 0)));
        if (HasArgument) message.WriteObject(Argument);
    }

    /// <summary>Reads the optional value and returns the flags.</summary>
    private protected int ReadArgument(IRpcMessage message)
    {
        int flags = message.ReadByte();
        HasArgument = (flags & HasArgumentBit) != 0;
        Argument = HasArgument ? message.ReadObject() : null;
        return flags;
    }
}
