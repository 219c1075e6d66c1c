using Google.Protobuf.Reflection;

namespace Tarnel.Rpc.Serialization;

/// <summary>Rejects received messages that are not expected or need too much memory, before they are parsed.</summary>
/// <param name="expects">Whether the receiver accepts messages of a class.</param>
/// <param name="maxMemory">The maximum memory that one message may use after parsing, in bytes.</param>
internal sealed class MessageGuard(Func<Type, bool> expects, int maxMemory)
{
    /// <summary>The estimated memory of all accepted messages, in bytes. 0 if the memory is not limited.</summary>
    public int Memory { get; private set; }

    /// <exception cref="InvalidDataException">The message is unexpected or malformed, or it needs too much memory.</exception>
    public void Check(MessageDescriptor type, ReadOnlySpan<byte> bytes)
    {
        if (!expects(type.ClrType)) throw new InvalidDataException($"Messages of type {type.FullName} are not expected here");
        if (maxMemory < int.MaxValue) Memory += MessageMeter.Measure(type, bytes, maxMemory);
    }
}
