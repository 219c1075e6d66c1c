using System.Buffers.Binary;

namespace Tarnel.Networking.Udp.Messages;

/// <summary>The position of a fragment in a message that is too long for one datagram.</summary>
internal readonly record struct FragmentInfo(ushort FragmentationGroupId, ushort Frame, ushort Frames)
{
    public static FragmentInfo Read(ReadOnlySpan<byte> source) => new(
        BinaryPrimitives.ReadUInt16LittleEndian(source),
        BinaryPrimitives.ReadUInt16LittleEndian(source[2..]),
        BinaryPrimitives.ReadUInt16LittleEndian(source[4..]));

    public void Write(Span<byte> target)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(target, FragmentationGroupId);
        BinaryPrimitives.WriteUInt16LittleEndian(target[2..], Frame);
        BinaryPrimitives.WriteUInt16LittleEndian(target[4..], Frames);
    }

    public override string ToString() => $"{Frame}/{Frames}(g{FragmentationGroupId})";
}
