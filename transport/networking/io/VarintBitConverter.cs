using System.Numerics;

namespace Tarnel.Networking.IO;

/// <summary>
/// Encodes integers with 7 bits per byte, lowest bits first. Signed integers use zigzag encoding, so that small negative numbers are short.
/// </summary>
public static class VarintBitConverter
{
    private const int GroupMask = 0x7F;
    private const int MoreFollows = 0x80;

    public static void WriteVarintBytes(IByteWriter writer, byte value) => WriteVarintBytes(writer, (ulong)value);
    public static void WriteVarintBytes(IByteWriter writer, ushort value) => WriteVarintBytes(writer, (ulong)value);
    public static void WriteVarintBytes(IByteWriter writer, uint value) => WriteVarintBytes(writer, (ulong)value);
    public static void WriteVarintBytes(IByteWriter writer, short value) => WriteVarintBytes(writer, EncodeZigZag(value, 16));
    public static void WriteVarintBytes(IByteWriter writer, int value) => WriteVarintBytes(writer, EncodeZigZag(value, 32));
    public static void WriteVarintBytes(IByteWriter writer, long value) => WriteVarintBytes(writer, EncodeZigZag(value, 64));

    public static void WriteVarintBytes(IByteWriter writer, ulong value)
    {
        for (; value > GroupMask; value >>= 7)
            writer.Write((byte)(value | MoreFollows));
        writer.Write((byte)value);
    }

    public static byte ToByte(IByteReader reader) => (byte)ToTarget(reader, 8);

    /// <summary>Reads a number that is encoded with 7 bits per byte.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static ushort ToUInt16(IByteReader reader) => (ushort)ToTarget(reader, 16);

    public static uint ToUInt32(IByteReader reader) => (uint)ToTarget(reader, 32);
    public static ulong ToUInt64(IByteReader reader) => ToTarget(reader, 64);
    public static short ToInt16(IByteReader reader) => (short)DecodeZigZag(ToTarget(reader, 16));
    public static int ToInt32(IByteReader reader) => (int)DecodeZigZag(ToTarget(reader, 32));
    public static long ToInt64(IByteReader reader) => DecodeZigZag(ToTarget(reader, 64));

    public static ulong EncodeZigZag(long value, int bitLength) => (ulong)((value << 1) ^ (value >> (bitLength - 1)));
    public static long DecodeZigZag(ulong value) => (long)(value >> 1) ^ -(long)(value & 1);

    public static int CalcVarintBytes(ulong value) => BitOperations.Log2(value) / 7 + 1;

    /// <summary>Returns the number of bytes that the encoded value needs.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public static int CalculateVarintBytes(uint value) => CalcVarintBytes(value);

    public static int CalculateVarintBytes(long value) => CalcVarintBytes(EncodeZigZag(value, 64));

    /// <summary>Reads the length prefix of a text.</summary>
    internal static int ToTextLength(IByteReader reader)
    {
        int length = (int)ToUInt32(reader);
        return length >= 0 ? length : throw new IOException("Invalid length of string");
    }

    private static ulong ToTarget(IByteReader reader, int bits)
    {
        ulong result = 0;
        for (int shift = 0; ; shift += 7)
        {
            byte group = reader.ReadByte();

            // The last possible byte contains only the remaining bits of the type. If a higher bit is set, the number is too large or too
            // long.
            int bitsLeft = bits - shift;
            if (bitsLeft <= 7 && group >> bitsLeft != 0) throw new FormatException("Bad 7Bits encoded integer format");

            result |= (ulong)(group & GroupMask) << shift;
            if (group < MoreFollows) return result;
        }
    }
}
