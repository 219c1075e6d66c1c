using System.Security.Cryptography;
using System.Text;

namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>A data file whose content is in memory.</summary>
public class MemoryStorageFile(string filename, byte[] content) : IStorageFile
{
    public MemoryStorageFile(string filename, string text)
        : this(filename, Encoding.UTF8.GetBytes(text))
    {
    }

    public long Id { get; init; }

    public string Url { get; set; } = "";

    public Version Version { get; init; } = new(0, 0);

    public string Filename { get; } = filename;

    public string Md5Hash => field ??= Convert.ToBase64String(MD5.HashData(content));

    public long Size => content.Length;

    public DateTime Created { get; init; }

    public DateTime Updated { get; init; }

    public bool Compressed => false;

    public ReadOnlyMemory<byte> Content => content;

    // Removes the byte-order mark that some spreadsheet programs write. Otherwise, it would become part of the first column's name.
    public string ReadString() => Encoding.UTF8.GetString(content).TrimStart('\uFEFF');

    public byte[] ReadBytes() => [.. content];

    public Task<string> ReadStringAsync() => Task.FromResult(ReadString());

    public Task<byte[]> ReadBytesAsync() => Task.FromResult(ReadBytes());

    public Stream OpenRead() => new MemoryStream(content, writable: false);

    public bool Equals(IStorageFile? other) =>
        other is not null && Filename == other.Filename && Version == other.Version && Md5Hash == other.Md5Hash;

    public override bool Equals(object? obj) => Equals(obj as IStorageFile);

    public override int GetHashCode() => HashCode.Combine(Filename, Version, Md5Hash);
}
