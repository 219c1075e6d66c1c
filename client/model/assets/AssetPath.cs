namespace Brassfold.Common.Model.Assets;

/// <summary>
/// The path of an asset in the resource store, in lower case. <see cref="Identifier"/> is the path without the file extension.
/// </summary>
public sealed record AssetPath
{
    public AssetPath(string path) =>
        Path = string.IsNullOrEmpty(path) ? throw new ArgumentException("'path' is null or empty") : path.ToLowerInvariant();

    public string Path { get; }

    /// <summary>The bundle to which the asset belongs. Empty if it belongs to none.</summary>
    public string BundleID { get; init; } = "";

    public bool IsResource => BundleID == "";

    /// <summary>The part of the path up to its last slash, including the slash.</summary>
    public string Directory => Path[..(Path.LastIndexOf('/') + 1)];

    public string NameAndExtention => Path[Directory.Length..];

    public string Name => NameAndExtention[..^Extention.Length];

    /// <summary>The file extension with its dot, or an empty text.</summary>
    public string Extention => NameAndExtention.LastIndexOf('.') is >= 0 and var dot ? NameAndExtention[dot..] : "";

    public string Identifier => Directory + Name;

    public override string ToString() => Path;
}
