using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Platform;

/// <summary>
/// Loads the game's images, materials, templates and texts by path. Paths have no file extension, and their case is ignored.
/// </summary>
public interface IResourceStore
{
    /// <summary>The paths of all resources, in lower case. Paths that only match a pattern of the art catalogue are not included.</summary>
    IReadOnlyCollection<string> Paths { get; }

    /// <summary>
    /// Loads a sprite, figure, material, text, settings object, template or component of a template. Returns null if it does not exist.
    /// Templates must be copied: they are in no scene and get no callbacks.
    /// </summary>
    T? Load<T>(string path) where T : class;

    /// <summary>Returns the image at this path. If there is none, returns a placeholder and logs a warning once.</summary>
    Sprite GetSprite(string path);

    bool Contains(string path);

    /// <summary>Decodes images on another thread, so that no frame waits for them. After an error, this can be called again.</summary>
    Task PrepareAsync(IEnumerable<string> paths);

    /// <summary>Decodes an image for the caller, who must dispose it. All other methods return shared images.</summary>
    SKImage Decode(string path);

    /// <summary>Returns the paths of all entries directly in a directory, in lower case.</summary>
    IReadOnlyList<string> List(string directory);
}
