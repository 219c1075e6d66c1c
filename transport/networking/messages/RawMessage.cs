using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Tarnel.Networking.Cryptography;
using Tarnel.Util.Pooling;

namespace Tarnel.Networking.Messages;

/// <summary>
/// The body of a TCP frame or a UDP message. Compression and encryption return a new message, and the caller disposes both.
/// </summary>
public sealed class RawMessage(
    IMemoryManager memoryManager, PooledMemoryStream? stream, bool compressed = false, bool encrypted = false, Encoding? encoding = null)
    : BaseRawMessage(memoryManager, stream, encoding)
{
    public const int DefaultMaxUnpackedSize = 16 * 1024 * 1024;

    /// <summary>Creates a message with a given id.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public RawMessage(IMemoryManager memoryManager, PooledMemoryStream? stream, bool compressed, bool encrypted, Guid guid)
        : this(memoryManager, stream, compressed, encrypted) => Guid = guid;

    public RawMessage(
        IMemoryManager memoryManager, PooledMemoryStream? stream, bool compressed, bool encrypted, Encoding encoding, Guid guid)
        : this(memoryManager, stream, compressed, encrypted, encoding)
    {
        ArgumentNullException.ThrowIfNull(encoding);
        Guid = guid;
    }

    public bool Compressed => compressed;
    public bool Encrypted => encrypted;

    public RawMessage Compress()
    {
        if (compressed) throw new InvalidOperationException("RawMessage already compressed");
        return Transform(isCompressed: true, encrypted, CompressionLevel.Optimal, Gzip.Compress);
    }

    /// <summary>Returns a compressed copy of this message. The compression level is ignored.</summary>
    public RawMessage Compress(CompressionLevel compressionLevel) => Compress();

    public RawMessage Decompress(int maxSize = DefaultMaxUnpackedSize)
    {
        if (!compressed) throw new InvalidOperationException("RawMessage isn't compressed");
        return Transform(isCompressed: false, encrypted, maxSize, Gzip.Decompress);
    }

    public RawMessage Encrypt(ICipher cipher)
    {
        ArgumentNullException.ThrowIfNull(cipher);
        if (encrypted) throw new InvalidOperationException("RawMessage already encrypted");
        return Transform(compressed, isEncrypted: true, cipher, Encrypt);
    }

    public RawMessage Decrypt(ICipher cipher)
    {
        ArgumentNullException.ThrowIfNull(cipher);
        if (!encrypted) throw new InvalidOperationException("RawMessage isn't encrypted");
        return Transform(compressed, isEncrypted: false, cipher, Decrypt);
    }

    private static void Encrypt(ArraySegment<byte> plain, PooledMemoryStream target, ICipher cipher) =>
        Run(cipher.CreateEncryptor(), plain, target);

    private static void Decrypt(ArraySegment<byte> encrypted, PooledMemoryStream target, ICipher cipher) =>
        Run(cipher.CreateDecryptor(), encrypted, target);

    private static void Run(ICryptoTransform transform, ArraySegment<byte> source, PooledMemoryStream target)
    {
        using (transform)
        {
            // Only the last block contains padding. The blocks before it are written directly into the pooled array, except for one that
            // .NET holds back when it decrypts.
            int leading = (source.Count - 1) / transform.InputBlockSize * transform.InputBlockSize;
            if (leading > 0)
            {
                ArraySegment<byte> output = target.Reserve(leading);
                target.SetLength(transform.TransformBlock(source.Array!, source.Offset, leading, output.Array!, output.Offset));
            }
            target.Write(transform.TransformFinalBlock(source.Array!, source.Offset + leading, source.Count - leading));
        }
    }

    private RawMessage Transform<T>(
        bool isCompressed, bool isEncrypted, T means, Action<ArraySegment<byte>, PooledMemoryStream, T> transform)
    {
        ArraySegment<byte> source = Content;
        PooledMemoryStream target = MemoryManager.GetStream(source.Count);
        try
        {
            if (source.Count > 0) transform(source, target, means);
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
