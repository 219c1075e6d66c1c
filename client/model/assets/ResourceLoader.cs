using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Assets;

/// <summary>Loads sprites and prefabs by path. If an asset is missing, returns null and by default logs an error.</summary>
public static class ResourceLoader
{
    private static IResourceStore Store => Stage.Current.Resources;

    public static T? Load<T>(AssetPath path) where T : class => Load<T>(() => path, reportMissing: true);

    /// <summary>
    /// Returns the asset, or null if it cannot be loaded. If <paramref name="throwResourceNotFoundError"/> is true, a missing asset is
    /// logged as an error. Despite the name of the parameter, it never causes an exception.
    /// </summary>
    public static T? Load<T>(string path, bool throwResourceNotFoundError = true) where T : class
    {
        CheckNotEmpty(path);
        return Load<T>(() => AssetMap.ResolvePath(path), reportMissing: throwResourceNotFoundError);
    }

    public static IEnumerable<T?> LoadAll<T>(string path) where T : class => GetPaths(path).Select(Load<T>);

    /// <summary>Returns all assets in the directory of <paramref name="path"/>, which is the part up to its last slash.</summary>
    public static List<AssetPath> GetPaths(string path)
    {
        CheckNotEmpty(path);
        return [.. AssetMap.ResolvePaths(path)];
    }

    private static void CheckNotEmpty(string path)
    {
        if (string.IsNullOrEmpty(path)) throw new NullOrEmptyPathException();
    }

    private static T? Load<T>(Func<AssetPath> resolve, bool reportMissing) where T : class
    {
        try
        {
            string identifier = resolve().Identifier;
            return Store.Load<T>(identifier) ?? throw new ResourceNotFoundException(typeof(T), identifier);
        }
        catch (Exception failure)
        {
            if (reportMissing || failure is not ResourceNotFoundException) Log.Exception(failure);
            return null;
        }
    }
}
