using System.Collections;

namespace Brassfold.Common.Model.Assets;

/// <summary>The assets in one directory, without its subdirectories.</summary>
public sealed class AssetDirectory(string path, IReadOnlyList<AssetPath> resources) : IEnumerable<AssetPath>
{
    /// <summary>The path in lower case, with a slash at the end. Empty for the root directory.</summary>
    public string Path => path;

    /// <summary>The assets by their identifiers.</summary>
    public IReadOnlyDictionary<string, AssetPath> Resources => field ??= resources.ToDictionary(asset => asset.Identifier);

    public IEnumerator<AssetPath> GetEnumerator() => resources.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
