namespace Tarnel.Networking.IO;

/// <summary>A source of single bytes.</summary>
public interface IByteReader
{
    byte ReadByte();
}

/// <summary>A sink of single bytes.</summary>
public interface IByteWriter
{
    void Write(byte value);
}
