using System.Security.Cryptography;
using System.Text;
using Tarnel.Networking.Cryptography;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Messages;

/// <summary>The body of one frame; each transform returns a new message, and the caller disposes both.</summary>
public sealed class RawMessage(
    IMemoryManager memoryManager, PooledMemoryStream? stream, bool compressed = false, bool encrypted = false, Encoding? encoding = null)
    : BaseRawMessage(memoryManager, stream, encoding)
{
    public const int DefaultMaxUnpackedSize = 16 * 1024 * 1024;

    public bool Compressed => compressed;
    public bool Encrypted => encrypted;

    public RawMessage Compress()
    {
        if (compressed) throw new InvalidOperationException("RawMessage already compressed");
        return Transform(isCompressed: true, encrypted, Gzip.Pack);
    }

    public RawMessage Decompress(int maxSize = DefaultMaxUnpackedSize)
    {
        if (!compressed) throw new InvalidOperationException("RawMessage isn't compressed");
        return Transform(isCompressed: false, encrypted, (packed, target) => Gzip.Unpack(packed, target, maxSize));
    }

    public RawMessage Encrypt(ICipher cipher)
    {
        ArgumentNullException.ThrowIfNull(cipher);
        if (encrypted) throw new InvalidOperationException("RawMessage already encrypted");
        return Transform(compressed, isEncrypted: true, (plain, target) => Run(cipher.CreateEncryptor(), plain, target));
    }

    public RawMessage Decrypt(ICipher cipher)
    {
        ArgumentNullException.ThrowIfNull(cipher);
        if (!encrypted) throw new InvalidOperationException("RawMessage isn't encrypted");
        return Transform(compressed, isEncrypted: false, (secret, target) => Run(cipher.CreateDecryptor(), secret, target));
    }

    private static void Run(ICryptoTransform transform, ArraySegment<byte> source, PooledMemoryStream target)
    {
        using (transform)
        {
            // Only the last block has to do with filler; all before it go straight into the pooled array.
            int leading = (source.Count - 1) / transform.InputBlockSize * transform.InputBlockSize;
            if (leading > 0)
            {
                ArraySegment<byte> room = target.Reserve(leading);
                target.SetLength(transform.TransformBlock(source.Array!, source.Offset, leading, room.Array!, room.Offset));
            }
            target.Write(transform.TransformFinalBlock(source.Array!, source.Offset + leading, source.Count - leading));
        }
    }

    private RawMessage Transform(bool isCompressed, bool isEncrypted, Action<ArraySegment<byte>, PooledMemoryStream> transform)
    {
        ArraySegment<byte> source = Content;
        PooledMemoryStream target = MemoryManager.GetStream(source.Count);
        try
        {
            if (source.Count > 0) transform(source, target);
            target.Position = 0;
            return new RawMessage(MemoryManager, target, isCompressed, isEncrypted, Encoding);
        }
        catch
        {
            target.Dispose();
            throw;
        }
    }
}
