using System.IO.Compression;
using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>A published file that was downloaded or read from the cache.</summary>
public sealed class StorageFile(File listed, byte[] content)
{
    public string Filename => listed.Filename!;

    /// <summary>
    /// Returns the text of the file without its byte order mark, which would otherwise become part of the first column's name.
    /// </summary>
    public async Task<string> ReadStringAsync()
    {
        Stream bytes = new MemoryStream(content);
        using var text = new StreamReader(listed.Compressed ? new GZipStream(bytes, CompressionMode.Decompress) : bytes);
        return await text.ReadToEndAsync();
    }
}
