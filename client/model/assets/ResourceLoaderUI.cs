using Cinderlot.Engine.Drawing;

namespace Brassfold.Common.Model.Assets;

/// <summary>Finds the pictures without which a view cannot be shown.</summary>
public static class ResourceLoaderUI
{
    public static Sprite LoadSpriteByPath(string path) => ResourceLoader.Load<Sprite>(path) ?? throw new SpriteNotFoundException(path);

    /// <summary>A picture that has a stand-in is not missed; when both are missing, the failure names the first.</summary>
    public static Sprite LoadSpriteByPath(string path, string dafaultPath) =>
        ResourceLoader.Load<Sprite>(path, throwResourceNotFoundError: false)
        ?? ResourceLoader.Load<Sprite>(dafaultPath)
        ?? throw new SpriteNotFoundException(path);
}
