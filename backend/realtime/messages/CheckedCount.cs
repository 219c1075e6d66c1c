using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Checks the number of entries that a message claims to contain, before memory is allocated for them.</summary>
internal static class CheckedCount
{
    /// <param name="smallestEntry">The size of the shortest possible entry, in bytes.</param>
    public static int Check(IRpcMessage message, long count, int smallestEntry)
    {
        int bytesLeft = message.Length - message.Position;
        return count >= 0 && count <= bytesLeft / smallestEntry
            ? (int)count
            : throw new InvalidDataException($"{count} entries are announced, {bytesLeft} bytes are left");
    }
}
