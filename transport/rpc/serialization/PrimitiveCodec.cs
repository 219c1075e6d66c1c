/*
 * Encodes a primitive as byte length, payload kind, type code and value. RpcSerializer calls Write
 * for values that pass its primitive check. On reading, it consumes the length and the kind itself
 * to choose a decoder, so Read starts at the type code and gets the length as an argument. A type
 * added to one switch needs its counterpart in the other, and its width in WidthOf.
 */
using System.Buffers.Binary;
using System.Text;
using Tarnel.Networking.Messages;

namespace Tarnel.Rpc.Serialization;

/// <summary>Reads and writes numbers, booleans, times and texts. Each value is preceded by its length and its .NET type code.</summary>
internal static class PrimitiveCodec
{
    public static void Write(IRawMessage message, IConvertible value, Encoding encoding)
    {
        TypeCode code = value.GetTypeCode();
        // Counts encoded bytes, not characters: "é" in UTF-8 gives 2. An int 5 is sent as length
        // 4, kind 0, type code 9 and then its four bytes.
        int length = value is string text ? encoding.GetByteCount(text) : WidthOf(code);
        message.WriteVarInt(length);
        message.Write((byte)PayloadType.TypeCode);
        message.WriteVarInt((int)code);

        // Unboxing also converts an enumeration to its underlying integer.
        object boxed = value;
        switch (code)
        {
            case TypeCode.Boolean: message.Write((bool)boxed); break;
            // A boxed char can only be unboxed as char, so the conversion to ushort is a second
            // step. Read takes these two bytes by the length, in little-endian order.
            case TypeCode.Char: message.Write((ushort)(char)boxed); break;
            case TypeCode.SByte: message.Write((sbyte)boxed); break;
            case TypeCode.Byte: message.Write((byte)boxed); break;
            case TypeCode.Int16: message.Write((short)boxed); break;
            case TypeCode.UInt16: message.Write((ushort)boxed); break;
            case TypeCode.Int32: message.Write((int)boxed); break;
            case TypeCode.UInt32: message.Write((uint)boxed); break;
            case TypeCode.Int64: message.Write((long)boxed); break;
            case TypeCode.UInt64: message.Write((ulong)boxed); break;
            case TypeCode.Single: message.Write((float)boxed); break;
            case TypeCode.Double: message.Write((double)boxed); break;
            case TypeCode.Decimal: message.Write((decimal)boxed); break;
            // Only the ticks are sent, so a time is read back with DateTimeKind.Unspecified.
            case TypeCode.DateTime: message.Write(((DateTime)boxed).Ticks); break;
            // Encodes directly into the message. The reserved space fits because the length was
            // counted with the same encoding.
            case TypeCode.String: encoding.GetBytes((string)boxed, message.Reserve(length)); break;
            default: throw new ArgumentException($"Invalid primitive type `{value.GetType().FullName}`");
        }
    }

    /// <summary>Reads a value. Types of a fixed size ignore the length, except for <see cref="char"/>.</summary>
    public static object? Read(IRawMessage message, int length) => (TypeCode)message.ReadVarInt32() switch
    {
        TypeCode.DBNull => null,
        TypeCode.Boolean => message.ReadBoolean(),
        TypeCode.Char => (char)BinaryPrimitives.ReadUInt16LittleEndian(message.Take(length)),
        TypeCode.SByte => message.ReadSByte(),
        TypeCode.Byte => message.ReadByte(),
        TypeCode.Int16 => message.ReadInt16(),
        TypeCode.UInt16 => message.ReadUInt16(),
        TypeCode.Int32 => message.ReadInt32(),
        TypeCode.UInt32 => message.ReadUInt32(),
        TypeCode.Int64 => message.ReadInt64(),
        TypeCode.UInt64 => message.ReadUInt64(),
        TypeCode.Single => message.ReadSingle(),
        TypeCode.Double => message.ReadDouble(),
        TypeCode.Decimal => message.ReadDecimal(),
        TypeCode.DateTime => new DateTime(message.ReadInt64()),
        TypeCode.String => Encoding.UTF8.GetString(message.Take(length)),
        var other => throw new ArgumentException($"Unsupported type code `{other}`"),
    };

    /// <summary>
    /// Must match the number of bytes that Write emits for the code. The default of 8 covers Int64,
    /// UInt64, Double and DateTime; texts never get here.
    /// </summary>
    private static int WidthOf(TypeCode code) => code switch
    {
        TypeCode.Boolean or TypeCode.SByte or TypeCode.Byte => 1,
        TypeCode.Char or TypeCode.Int16 or TypeCode.UInt16 => 2,
        TypeCode.Int32 or TypeCode.UInt32 or TypeCode.Single => 4,
        TypeCode.Decimal => 16,
        _ => 8,
    };
}
