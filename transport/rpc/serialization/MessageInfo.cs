using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Tarnel.Rpc.Serialization;

/// <summary>How a message class is named on the wire and parsed.</summary>
public readonly struct MessageInfo
{
    private const int IdOptionNumber = 55217;

    private MessageInfo(MessageDescriptor descriptor, MessageParser parser)
    {
        MessageType = $"{descriptor.File.Package}/{descriptor.Name}";
        Descriptor = descriptor;
        Parser = parser;
        Id = FindId(descriptor.GetOptions());
    }

    /// <summary>The package of the schema, a slash and the message's own name.</summary>
    public string MessageType { get; }

    public MessageDescriptor Descriptor { get; }
    public MessageParser Parser { get; }

    /// <summary>A number that travels in place of the name, where the schema gives one.</summary>
    public uint? Id { get; }

    internal static MessageInfo Of(Type type)
    {
        if (!type.IsAssignableTo(typeof(IMessage)))
            throw new InvalidOperationException($"The provided type {type.FullName} must be inherited from IMessage");

        MessageDescriptor descriptor = ReadStatic<MessageDescriptor>(type, "Descriptor");
        if (descriptor.ClrType.GetConstructor(Type.EmptyTypes) is null)
            throw new ArgumentException($"Message {descriptor.ClrType.Name} doesn't have public parameterless constructor");

        return new MessageInfo(descriptor, ReadStatic<MessageParser>(type, "Parser"));
    }

    private static T ReadStatic<T>(Type type, string property) where T : class =>
        type.GetProperty(property, BindingFlags.Public | BindingFlags.Static)?.GetValue(null) as T
        ?? throw new NullReferenceException($"{typeof(T).Name} not found for message {type.FullName}");

    // Read from the bytes of the options, because the extension is declared in a schema that this library does not know.
    private static uint? FindId(MessageOptions? options)
    {
        var input = new CodedInputStream(options?.ToByteArray() ?? []);
        while (input.ReadTag() is var tag and not 0)
        {
            if (tag == WireFormat.MakeTag(IdOptionNumber, WireFormat.WireType.Varint)) return input.ReadUInt32();
            input.SkipLastField();
        }

        return null;
    }
}
