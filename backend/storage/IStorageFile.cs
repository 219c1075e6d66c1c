namespace Zelkor.ZelkorLib.Data.Storage;

/// <summary>One data file, to be read only.</summary>
public interface IStorageFile : IEquatable<IStorageFile>
{
    long Id { get; }

    /// <summary>Where clients download the file; empty when it is not published.</summary>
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

    /// <summary>A new stream over the content, which the caller closes.</summary>
    Stream OpenRead();
}
