using Tarnel.Rpc.Serialization;

namespace Tarnel.Rpc.Payload;

/// <summary>A message that may carry one value behind a byte of flags, whose lowest bit says whether it does.</summary>
public abstract class RemotingPayload : ITarnelMessage
{
    private const int HasArgumentBit = 1;

    public bool HasArgument { get; set; }
    public object? Argument { get; set; }

    /// <summary>For log lines, which never show the value itself.</summary>
    private protected string ArgumentName => Argument?.GetType().Name ?? "None";

    public abstract void WriteTo(IRpcMessage message);
    public abstract void MergeFrom(IRpcMessage message);

    private protected void WriteArgument(IRpcMessage message, int otherFlags = 0)
    {
        message.Write((byte)(otherFlags | (HasArgument ? HasArgumentBit : 0)));
        if (HasArgument) message.WriteObject(Argument);
    }

    /// <summary>Returns the byte of flags.</summary>
    private protected int ReadArgument(IRpcMessage message)
    {
        int flags = message.ReadByte();
        HasArgument = (flags & HasArgumentBit) != 0;
        Argument = HasArgument ? message.ReadObject() : null;
        return flags;
    }
}
