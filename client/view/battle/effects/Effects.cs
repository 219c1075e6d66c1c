namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Makes the effects that the tables name. Each ends by itself.</summary>
internal static class Effects
{
    private const string Folder = "FX/Prefabs/";

    /// <summary>Null for "none", and for an effect that does not exist, which is logged.</summary>
    public static SceneObject? SpawnEffect(this Transform parent, string? key) =>
        string.IsNullOrEmpty(key) || key.Equals("none", StringComparison.OrdinalIgnoreCase)
            ? null
            : Brassfold.Common.Model.Assets.ResourceLoader.Load<SceneObject>(Folder + key)?.Copy(parent);
}
