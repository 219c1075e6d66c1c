using Cinderlot.Engine.Drawing;

namespace Brassfold.Common.Model.Assets;

/// <summary>Loads sprites. Throws an exception if neither the sprite nor a given default exists.</summary>
public static class ResourceLoaderUI
{
    public static Sprite LoadSpriteByPath(string path) => ResourceLoader.Load<Sprite>(path) ?? throw new SpriteNotFoundException(path);

    /// <summary>Loads the default sprite if the first one is missing. If both are missing, the exception contains the first path.</summary>
    public static Sprite LoadSpriteByPath(string path, string dafaultPath) =>
        ResourceLoader.Load<Sprite>(path, throwResourceNotFoundError: false)
        ?? ResourceLoader.Load<Sprite>(dafaultPath)
        ?? throw new SpriteNotFoundException(path);
}
