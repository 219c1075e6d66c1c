using Google.Protobuf.Reflection;

namespace Tarnel.Rpc.Serialization;

/// <summary>Lets through what its receiver has a use for and what fits into memory.</summary>
/// <param name="expects">Whether the receiver takes messages of that class.</param>
/// <param name="maxMemory">What one message may take once it is built.</param>
internal sealed class MessageGuard(Func<Type, bool> expects, int maxMemory)
{
    /// <summary>What the messages that were let through take.</summary>
    public int Memory { get; private set; }

    /// <exception cref="InvalidDataException">The message is not to be built.</exception>
    public void Check(MessageDescriptor type, ReadOnlySpan<byte> bytes)
    {
        if (!expects(type.ClrType)) throw new InvalidDataException($"Nobody here takes a message of the type {type.FullName}");
        if (maxMemory < int.MaxValue) Memory += MessageMeter.Measure(type, bytes, maxMemory);
    }
}
