using System.Reflection;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Tarnel.Rpc.Serialization;

/// <summary>Contains the name, id and parser of a message class.</summary>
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

    /// <summary>The package of the schema, a slash and the name of the message.</summary>
    public string MessageType { get; }

    public MessageDescriptor Descriptor { get; }
    public MessageParser Parser { get; }

    /// <summary>The number that is transmitted instead of the name. Null if the schema defines none.</summary>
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

    // The id is read from the encoded options, because the option is defined in a schema outside this library.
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
