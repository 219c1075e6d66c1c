using System.Security.Cryptography;

namespace Zelkor.ZelkorLib.Services;

/// <summary>A data file in the backend's list.</summary>
public class File
{
    public long Id { get; set; }

    public string? Url { get; set; }

    public Version? Version { get; set; }

    public string? Filename { get; set; }

    /// <summary>The MD5 digest of the bytes at <see cref="Url"/>, in Base64.</summary>
    public string? Md5Hash { get; set; }

    public DateTime Created { get; set; }

    public DateTime Updated { get; set; }

    public long Size { get; set; }

    public bool Compressed { get; set; }

    /// <summary>Whether a seekable stream has the listed size and digest. The stream is rewound.</summary>
    public bool Matches(Stream content)
    {
        content.Position = 0;
        bool matches = content.Length == Size && Convert.ToBase64String(MD5.HashData(content)) == Md5Hash;
        content.Position = 0;
        return matches;
    }
}

/// <summary>The backend's list of data files.</summary>
public class Files : List<File>;
