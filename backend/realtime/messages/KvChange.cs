using Tarnel.Rpc;
using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Whether a property was added, changed or removed.</summary>
public enum KvChangeTypeEnum : byte
{
    Added = 0,
    Changed = 1,
    Removed = 2,
}

/// <summary>One change of a property. A removal can contain the old value.</summary>
public record struct KvChange(KvChangeTypeEnum ChangeType, byte Key, object? Value) : ITarnelMessage
{
    internal const int SmallestSize = 2;

    private const int HasValueBit = 128;

    public readonly void WriteTo(IRpcMessage message)
    {
        message.Write((byte)((int)ChangeType | (Value is null ? 0 : HasValueBit)));
        message.Write(Key);
        if (Value is not null) message.WriteObject(Value);
    }

    public void MergeFrom(IRpcMessage message)
    {
        int head = message.ReadByte();
        ChangeType = (KvChangeTypeEnum)(head & ~HasValueBit);
        Key = message.ReadByte();
        Value = (head & HasValueBit) != 0 ? message.ReadObject() : null;
    }
}
