using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Assets;

/// <summary>Finds pictures, materials and templates by path. What is missing is logged and comes back as null.</summary>
public static class ResourceLoader
{
    private static IResourceStore Store => Stage.Current.Resources;

    public static T? Load<T>(AssetPath path) where T : class => Load<T>(path, reportMissing: true);

    /// <summary>The flag only decides whether a missing asset is logged.</summary>
    public static T? Load<T>(string path, bool throwResourceNotFoundError = true) where T : class =>
        Load<T>(Parse(path), reportMissing: throwResourceNotFoundError);

    public static IEnumerable<T?> LoadAll<T>(string path) where T : class => GetPaths(path).Select(Load<T>);

    /// <summary>Everything in the directory of <paramref name="path"/>, which ends at its last slash.</summary>
    public static List<AssetPath> GetPaths(string path) => [.. Store.List(Parse(path).Directory).Select(found => new AssetPath(found))];

    private static AssetPath Parse(string path) => string.IsNullOrEmpty(path) ? throw new NullOrEmptyPathException() : new(path);

    private static T? Load<T>(AssetPath path, bool reportMissing) where T : class
    {
        try
        {
            T? asset = Store.Load<T>(path.Identifier);
            if (asset is null && reportMissing) Log.Exception(new ResourceNotFoundException(typeof(T), path.Identifier));
            return asset;
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            return null;
        }
    }
}
