using System.Collections.Concurrent;
using Google.Protobuf;
using Google.Protobuf.Reflection;

namespace Tarnel.Rpc.Serialization;

/// <summary>
/// Estimates the memory that a message needs, before it is parsed. A field of two bytes can need a kilobyte after parsing.
/// </summary>
internal struct MessageMeter
{
    // The memory of objects on 64-bit systems, rounded up. An unknown field needs much memory, because the parser creates separate lists
    // for it.
    private const int OfObject = 40, OfValue = 16, OfList = 48, OfMap = 240, OfMapEntry = 160, OfUnknownField = 240;

    private const int MaxDepth = 100; // the parser's own limit
    private const int LongestNumber = 10;

    private static readonly ConcurrentDictionary<MessageDescriptor, int> EmptyMessages = new();

    private readonly int limit;
    private long total;

    private MessageMeter(int limit) => this.limit = limit;

    /// <exception cref="InvalidDataException">The message exceeds the limit or is malformed.</exception>
    public static int Measure(MessageDescriptor type, ReadOnlySpan<byte> bytes, int limit)
    {
        var meter = new MessageMeter(limit);
        meter.Enter(type, bytes, depth: 1);
        return (int)meter.total;
    }

    private static int EmptySize(MessageDescriptor type) => EmptyMessages.GetOrAdd(type, static type =>
    {
        int size = OfObject + type.Fields.InDeclarationOrder().Sum(field => field.IsMap ? OfMap : field.IsRepeated ? OfList : OfValue);

        // If a map entry contains no value, the parser creates an empty message for it.
        bool holdsMessage = type.IsMapEntry && type.FindFieldByNumber(2).FieldType == FieldType.Message;
        return size + (type.IsMapEntry ? OfMapEntry : 0) + (holdsMessage ? EmptySize(type.FindFieldByNumber(2).MessageType) : 0);
    });

    private static ulong ReadNumber(ref ReadOnlySpan<byte> bytes)
    {
        ulong number = 0;
        for (int i = 0; i < Math.Min(bytes.Length, LongestNumber); i++)
        {
            number |= (ulong)(bytes[i] & 0x7F) << 7 * i;
            if (bytes[i] > 0x7F) continue;

            bytes = bytes[(i + 1)..];
            return number;
        }
        throw Malformed();
    }

    private static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> bytes, int count)
    {
        if (count < 0 || count > bytes.Length) throw Malformed();

        ReadOnlySpan<byte> taken = bytes[..count];
        bytes = bytes[count..];
        return taken;
    }

    private static InvalidDataException Malformed() => new("A message is malformed");

    private void Enter(MessageDescriptor type, ReadOnlySpan<byte> bytes, int depth)
    {
        if (depth > MaxDepth) throw Malformed();

        Add(EmptySize(type));
        while (!bytes.IsEmpty)
        {
            uint tag = (uint)ReadNumber(ref bytes);
            FieldDescriptor? field = type.FindFieldByNumber(WireFormat.GetTagFieldNumber(tag));
            switch (WireFormat.GetTagWireType(tag))
            {
                case WireFormat.WireType.Varint:
                    ReadNumber(ref bytes);
                    AddNumber(field);
                    break;
                case WireFormat.WireType.Fixed32:
                    Take(ref bytes, sizeof(uint));
                    AddNumber(field);
                    break;
                case WireFormat.WireType.Fixed64:
                    Take(ref bytes, sizeof(ulong));
                    AddNumber(field);
                    break;
                case WireFormat.WireType.LengthDelimited:
                    ReadOnlySpan<byte> content = Take(ref bytes, (int)ReadNumber(ref bytes));
                    if (field?.FieldType == FieldType.Message) Enter(field.MessageType, content, depth + 1);
                    else AddContent(field, content.Length);
                    break;
                default:
                    throw Malformed();
            }
        }
    }

    private void AddNumber(FieldDescriptor? field) =>
        Add(field is null or { FieldType: FieldType.Message or FieldType.String or FieldType.Bytes } ? OfUnknownField : OfValue);

    private void AddContent(FieldDescriptor? field, int length) => Add(field switch
    {
        { FieldType: FieldType.String } => OfObject + OfValue + (long)length * sizeof(char),
        { FieldType: FieldType.Bytes } => 2 * OfObject + length,
        { IsRepeated: true } => (long)length * OfValue, // packed numbers: each takes at least one byte, so length is the maximum count
        _ => OfUnknownField + length,
    });

    private void Add(long size)
    {
        total += size;
        if (total > limit) throw new InvalidDataException($"A message would need more than the allowed {limit} bytes of memory");
    }
}
