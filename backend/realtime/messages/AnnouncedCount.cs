using Tarnel.Rpc.Serialization;

namespace Zelkor.ZelkorLib.Data.Messages.Realtime;

/// <summary>Judges how many entries a peer says will follow, before room is made for them.</summary>
internal static class AnnouncedCount
{
    /// <param name="smallestEntry">The bytes that even the shortest entry takes.</param>
    public static int Check(IRpcMessage message, long count, int smallestEntry)
    {
        int bytesLeft = message.Length - message.Position;
        return count >= 0 && count <= bytesLeft / smallestEntry
            ? (int)count
            : throw new InvalidDataException($"{count} entries are announced, {bytesLeft} bytes are left");
    }
}
