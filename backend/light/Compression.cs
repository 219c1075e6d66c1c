using Tarnel.Networking.Messages;
using Zelkor.ZelkorLib.Service;
using Zelkor.ZelkorLib.Services.Exceptions;

namespace Zelkor.ZelkorLib.Services;

/// <summary>Compresses and decompresses streams. The target stream is neither rewound nor closed.</summary>
public interface ICompression
{
    /// <summary>Compresses a stream with gzip.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    Task CompressGZipAsync(Stream source, Stream target);

    Task DecompressGZipAsync(Stream source, Stream target);
}

/// <summary>Compresses and decompresses with gzip on another thread. Only data of up to 4 KB is compressed on the calling thread.</summary>
public class Compression : ICompression
{
    public const int TASK_RUN_TRESHOLD = 4096;

    private const string EmptySource = "Source stream is empty or at end position";

    public Task CompressGZipAsync(Stream source, Stream target) => RunAsync(source, target, async () =>
    {
        if (source.Position >= source.Length) throw new CompressionException(EmptySource);

        byte[] content = new byte[source.Length - source.Position];
        await source.ReadExactlyAsync(content).ConfigureAwait(false);
        byte[] packed = content.Length > TASK_RUN_TRESHOLD
            ? await Task.Run(() => Compress(content)).ConfigureAwait(false)
            : Compress(content);
        await target.WriteAsync(packed).ConfigureAwait(false);
    });

    public Task DecompressGZipAsync(Stream source, Stream target) =>
        RunAsync(source, target, () => Task.Run(() => Decompress(source, target)));

    private static async Task RunAsync(Stream source, Stream target, Func<Task> work)
    {
        ArgumentNullException.ThrowIfNull(source);
        ArgumentNullException.ThrowIfNull(target);
        try
        {
            await work().ConfigureAwait(false);
        }
        catch (ObjectDisposedException error)
        {
            throw new CompressionException(error);
        }
        catch (NotSupportedException error)
        {
            throw new CompressionException(error);
        }
        catch (InvalidOperationException error)
        {
            throw new CompressionException(error);
        }
    }

    private static byte[] Compress(byte[] content)
    {
        using var packed = new MemoryStream();
        Gzip.Compress(content, packed);
        return packed.ToArray();
    }

    private static void Decompress(Stream source, Stream target)
    {
        using Stream plain = WebLayer.Decompress(source);
        if (plain.Length == 0) throw new CompressionException(EmptySource);

        plain.CopyTo(target);
    }
}
