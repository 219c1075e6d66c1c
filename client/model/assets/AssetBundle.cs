namespace Brassfold.Common.Model.Assets.Bundles;

/// <summary>A group of images and other assets that are loaded together before any of them is shown.</summary>
public sealed class AssetBundle(string id, IReadOnlyList<AssetPath> assets)
{
    public string Id => id;

    public IReadOnlyList<AssetPath> Assets => assets;

    public bool IsLoaded { get; internal set; }

    public override string ToString() => Id;
}
