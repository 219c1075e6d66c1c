using Brassfold.Common.Model.Loading;
using Cinderlot.Engine.Platform;

namespace Brassfold.Common.Model.Assets.Bundles;

/// <summary>
/// Loads all asset bundles in parallel while the player logs in, so that the first frame of the town need not wait for them.
/// </summary>
public sealed class AssetBundleLoader(IResourceStore store) : IAssetProviderLoader
{
    private const string Status = "loading_assets";

    /// <summary>The configured bundles. Empty if the game runs without a screen, because it then has no assets.</summary>
    public IReadOnlyList<AssetBundle> Bundles => field ??= store.Contains(AssetMap.Path) ? GetBundleInfos() : [];

    public async Task LoadAsync(IProgress<LoadingInfo>? progress)
    {
        progress?.Report(new(Status, 0.1f));
        Task[] loads = [.. Bundles.Where(bundle => !bundle.IsLoaded).Select(LoadAssetBundleAsync)];

        int finished = 0;
        await foreach (Task load in Task.WhenEach(loads))
        {
            progress?.Report(new(Status, 0.1f + 0.8f * finished++ / loads.Length));
            await load;
        }

        progress?.Report(new(Status, 1));
    }

    private static List<AssetBundle> GetBundleInfos() =>
    [
        .. from asset in AssetMap.Instance.Directories.Values.SelectMany(directory => directory)
           where !asset.IsResource
           group asset by asset.BundleID into assets
           select new AssetBundle(assets.Key, [.. assets]),
    ];

    private async Task LoadAssetBundleAsync(AssetBundle bundle)
    {
        Log.Info($"LoadAssetBundleAsync prepare loading {bundle}");
        await store.PrepareAsync(bundle.Assets.Select(asset => asset.Identifier));
        bundle.IsLoaded = true;
    }
}
