namespace Tarnel.Networking.Messages;

/// <summary>A growable byte body with a cursor; numbers are little-endian, and a text stands behind its byte count.</summary>
public interface IRawMessage : IDisposable
{
    Guid Guid { get; }
    int Position { get; set; }
    int Length { get; set; }

    Stream AsStream();

    /// <summary>Moves past the next bytes and shows them without a copy; fails when fewer are left.</summary>
    ReadOnlySpan<byte> Take(int count);

    /// <summary>Moves past the next bytes, growing as needed; the caller must fill all of them.</summary>
    Span<byte> Reserve(int count);

    string ReadString();
    bool ReadBoolean();
    float ReadSingle();
    double ReadDouble();
    byte ReadByte();
    sbyte ReadSByte();
    short ReadInt16();
    ushort ReadUInt16();
    int ReadInt32();
    uint ReadUInt32();
    long ReadInt64();
    ulong ReadUInt64();
    decimal ReadDecimal();
    int ReadVarInt32();
    uint ReadVarUInt32();
    long ReadVarInt64();
    ulong ReadVarUInt64();

    /// <summary>Returns fewer bytes when fewer are left.</summary>
    byte[] ReadBytes(int count);

    void Write(float value);
    void Write(double value);

    /// <summary>Returns the number of bytes written, those of the length included.</summary>
    int Write(string value);

    void Write(bool value);
    void Write(byte value);
    void Write(sbyte value);
    void Write(short value);
    void Write(ushort value);
    void Write(int value);
    void Write(uint value);
    void Write(long value);
    void Write(ulong value);
    void Write(ReadOnlySpan<byte> value);
    void Write(byte[] value, int index, int count);
    void Write(decimal value);
    void WriteVarInt(int value);
    void WriteVarInt(uint value);
    void WriteVarInt(long value);
    void WriteVarInt(ulong value);
}
