namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Creates the visual effects that are named in the game tables. The effects of skills remove themselves when they end.</summary>
internal static class Effects
{
    private const string Folder = "FX/Prefabs/";

    /// <summary>
    /// Creates the effect with this key as a child of the transform. Returns null if the key is empty or "none", or if the effect does not
    /// exist. A missing effect is logged.
    /// </summary>
    public static SceneObject? SpawnEffect(this Transform parent, string? key) =>
        string.IsNullOrEmpty(key) || key.Equals("none", StringComparison.OrdinalIgnoreCase)
            ? null
            : Brassfold.Common.Model.Assets.ResourceLoader.Load<SceneObject>(Folder + key)?.Copy(parent);
}
