namespace Tarnel.Networking.IO;

/// <summary>Reads single bytes.</summary>
public interface IByteReader
{
    byte ReadByte();
}

/// <summary>Writes single bytes.</summary>
public interface IByteWriter
{
    void Write(byte value);
}
