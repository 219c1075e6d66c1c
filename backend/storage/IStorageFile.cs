namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>A data file, read-only.</summary>
public interface IStorageFile : IEquatable<IStorageFile>
{
    long Id { get; }

    /// <summary>The URL from which clients can download the file. Empty in all files that the host loads.</summary>
    string Url { get; }

    Version Version { get; }

    string Filename { get; }

    /// <summary>The MD5 digest of the content, in Base64.</summary>
    string Md5Hash { get; }

    long Size { get; }

    DateTime Created { get; }

    DateTime Updated { get; }

    bool Compressed { get; }

    /// <summary>The content as UTF-8 text, without a byte-order mark.</summary>
    string ReadString();

    byte[] ReadBytes();

    Task<string> ReadStringAsync();

    Task<byte[]> ReadBytesAsync();

    /// <summary>Returns a new stream with the content. The caller closes it.</summary>
    Stream OpenRead();
}
