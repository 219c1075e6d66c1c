using System.Buffers.Binary;

namespace Cinderlot.Host.Records;

/// <summary>Tells whether the journal beside records that somebody has put back was left by others.</summary>
/// <remarks>The database knows no difference: it writes the others' pages over these, and cuts off the rest.</remarks>
internal static class Journal
{
    private const int HeadSize = 32, FrameHeadSize = 24;

    /// <summary>Whether it would make the records shorter, which ours never does.</summary>
    public static bool IsOfOthers(string records)
    {
        string journal = records + "-wal";
        if (!File.Exists(records) || !File.Exists(journal)) return false;

        using FileStream file = File.OpenRead(journal);
        byte[] head = new byte[HeadSize], frame = new byte[FrameHeadSize];
        if (!TryRead(file, head)) return false;

        uint pageSize = BinaryPrimitives.ReadUInt32BigEndian(head.AsSpan(8));
        ReadOnlySpan<byte> round = head.AsSpan(16, 8); // what follows with another number is from an earlier one
        long pages = 0;
        while (TryRead(file, frame) && frame.AsSpan(8, 8).SequenceEqual(round))
        {
            pages = Math.Max(pages, BinaryPrimitives.ReadUInt32BigEndian(frame.AsSpan(4))); // 0 unless a transaction ends here
            file.Position += pageSize;
        }

        return pages > 0 && pages * pageSize < new FileInfo(records).Length;
    }

    private static bool TryRead(FileStream file, byte[] bytes) =>
        file.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length;
}
