using System.IO.Compression;
using File = Zelkor.ZelkorLib.Services.File;

namespace Zelkor.ZelkorClient.Storage;

/// <summary>A loaded file as its readers see it.</summary>
public sealed class StorageFile(File listed, byte[] content)
{
    public string Filename => listed.Filename!;

    /// <summary>Without a leading byte-order mark, which would spoil the name of a table's first column.</summary>
    public async Task<string> ReadStringAsync()
    {
        Stream bytes = new MemoryStream(content);
        using var text = new StreamReader(listed.Compressed ? new GZipStream(bytes, CompressionMode.Decompress) : bytes);
        return await text.ReadToEndAsync();
    }
}
