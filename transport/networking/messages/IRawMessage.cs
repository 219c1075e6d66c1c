namespace Tarnel.Networking.Messages;

/// <summary>
/// A message body with a current position, which grows as needed. Numbers are little-endian, and texts have a length prefix.
/// </summary>
public interface IRawMessage : IDisposable
{
    Guid Guid { get; }
    int Position { get; set; }
    int Length { get; set; }

    Stream AsStream();

    /// <summary>Returns the next bytes without copying them, and advances the position. Throws if fewer are left.</summary>
    ReadOnlySpan<byte> Take(int count);

    /// <summary>Reserves space for the next bytes and advances the position. The caller must fill all of them.</summary>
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

    /// <summary>Reads the next bytes. If fewer are left, returns only those.</summary>
    byte[] ReadBytes(int count);

    void Write(float value);
    void Write(double value);

    /// <summary>Writes a text. Returns the number of written bytes, including the length prefix.</summary>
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
