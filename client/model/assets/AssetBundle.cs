namespace Brassfold.Common.Model.Assets.Bundles;

/// <summary>A group of assets whose images are loaded together while the player logs in.</summary>
public sealed class AssetBundle(string id, IReadOnlyList<AssetPath> assets)
{
    public string Id => id;

    public IReadOnlyList<AssetPath> Assets => assets;

    public bool IsLoaded { get; internal set; }

    public override string ToString() => Id;
}
