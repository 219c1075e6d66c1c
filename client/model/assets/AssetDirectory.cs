using System.Collections;

namespace Brassfold.Common.Model.Assets;

/// <summary>The assets that stand directly in one directory.</summary>
public sealed class AssetDirectory(string path, IReadOnlyList<AssetPath> resources) : IEnumerable<AssetPath>
{
    /// <summary>In lower case, with its last slash.</summary>
    public string Path => path;

    /// <summary>By their identifiers.</summary>
    public IReadOnlyDictionary<string, AssetPath> Resources => field ??= resources.ToDictionary(asset => asset.Identifier);

    public IEnumerator<AssetPath> GetEnumerator() => resources.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
