namespace Brassfold.Common.Model.Assets;

/// <summary>Where an asset lies in the resource store. Case and extension make no difference.</summary>
public sealed record AssetPath
{
    public AssetPath(string path) =>
        Path = string.IsNullOrEmpty(path) ? throw new ArgumentException("'path' is null or empty") : path.ToLowerInvariant();

    public string Path { get; }

    /// <summary>Empty for an asset that is read only when it is first shown.</summary>
    public string BundleID { get; init; } = "";

    public bool IsResource => BundleID == "";

    /// <summary>Up to and with the last slash.</summary>
    public string Directory => Path[..(Path.LastIndexOf('/') + 1)];

    public string NameAndExtention => Path[Directory.Length..];

    public string Name => NameAndExtention[..^Extention.Length];

    /// <summary>From the name's last dot on.</summary>
    public string Extention => NameAndExtention.LastIndexOf('.') is >= 0 and var dot ? NameAndExtention[dot..] : "";

    public string Identifier => Directory + Name;

    public override string ToString() => Path;
}
