namespace Brassfold.Common.Model.Assets.Bundles;

/// <summary>Art that is made ready as one piece, before any of it is shown.</summary>
public sealed class AssetBundle(string id, IReadOnlyList<AssetPath> assets)
{
    public string Id => id;

    public IReadOnlyList<AssetPath> Assets => assets;

    public bool IsLoaded { get; internal set; }

    public override string ToString() => Id;
}
