using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Assets;

/// <summary>Says, directory by directory, which assets there are and in which bundle each lies.</summary>
/// <remarks>Only the bundles are written down. The rest is read off the resource store, so it cannot fall behind the files.</remarks>
public sealed class AssetMap
{
    public const string Path = "Prefabs/Settings/ResourceMap";

    public static AssetMap Instance =>
        Store.Load<AssetMap>(Path) ?? throw new InvalidOperationException($"ResourceMap not found at {Path}");

    /// <summary>Each is a directory with all that is below it, or a single asset.</summary>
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
        AssetPath asked = Parse(path);
        AssetPath? listed = Instance.Directories.GetValueOrDefault(asked.Directory)?.Resources.GetValueOrDefault(asked.Identifier);
        if (listed is not null) return listed;

        // What a catalogue makes by a pattern, such as any figure's portrait, stands in no list.
        if (Store.Contains(asked.Identifier)) return asked;
        throw new ResourceNotFoundException($"Resource {asked.Name} not represented in directory {ResolveDirectory(path).Path}", path);
    }

    public static IEnumerable<AssetPath> ResolvePaths(string path) => ResolveDirectory(path);

    private static AssetPath Parse(string path) =>
        string.IsNullOrEmpty(path) ? throw new ArgumentException("path is null or empty") : new(path);

    private AssetPath Describe(string path) =>
        new(path) { BundleID = Bundles?.FirstOrDefault(bundle => $"{path}/".StartsWith($"{bundle}/", StringComparison.Ordinal)) ?? "" };
}
