using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Assets;

/// <summary>Lists the assets by directory, each with the bundle to which it belongs.</summary>
/// <remarks>
/// Only the bundles are configured. The assets are read from the resource store, so that the list always matches the files.
/// </remarks>
public sealed class AssetMap
{
    public const string Path = "Prefabs/Settings/ResourceMap";

    public static AssetMap Instance =>
        Store.Load<AssetMap>(Path) ?? throw new InvalidOperationException($"ResourceMap not found at {Path}");

    /// <summary>The paths of the bundles. Each is a directory with all its subdirectories, or a single asset.</summary>
    public string[]? Bundles { get; set; }

    public IReadOnlyDictionary<string, AssetDirectory> Directories => field ??= Store.Paths
        .Select(Describe)
        .GroupBy(asset => asset.Directory)
        .ToDictionary(assets => assets.Key, assets => new AssetDirectory(assets.Key, [.. assets]));

    private static IResourceStore Store => Stage.Current.Resources;

    public static AssetDirectory ResolveDirectory(string path)
    {
        string directory = Parse(path).Directory;
        IReadOnlyDictionary<string, AssetDirectory> known = Instance.Directories;
        return known.GetValueOrDefault(directory) ?? throw new ResourceNotFoundException(
            $"Directory {directory} not represented in {nameof(AssetMap)}. Directories.Count: {known.Count}", path);
    }

    public static AssetPath ResolvePath(string path)
    {
        AssetPath requested = Parse(path);
        AssetPath? listed = Instance.Directories.GetValueOrDefault(requested.Directory)?.Resources.GetValueOrDefault(requested.Identifier);
        if (listed is not null) return listed;

        // Some assets are not listed because they are generated on request, for example portraits.
        if (Store.Contains(requested.Identifier)) return requested;
        throw new ResourceNotFoundException($"Resource {requested.Name} not represented in directory {ResolveDirectory(path).Path}", path);
    }

    public static IEnumerable<AssetPath> ResolvePaths(string path) => ResolveDirectory(path);

    private static AssetPath Parse(string path) =>
        string.IsNullOrEmpty(path) ? throw new ArgumentException("path is null or empty") : new(path);

    private AssetPath Describe(string path) =>
        new(path) { BundleID = Bundles?.FirstOrDefault(bundle => $"{path}/".StartsWith($"{bundle}/", StringComparison.Ordinal)) ?? "" };
}
