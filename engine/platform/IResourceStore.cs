using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Platform;

/// <summary>The game's pictures, materials, templates and texts, by paths without extension and whatever their case.</summary>
public interface IResourceStore
{
    /// <summary>Every path in lower case, but for those that a pattern of the catalogue answers.</summary>
    IReadOnlyCollection<string> Paths { get; }

    /// <summary>
    /// A sprite, a material, a text, a template's object or one of its components; null when there is none.
    /// Templates are for copying: they stand in no scene and get no callbacks.
    /// </summary>
    T? Load<T>(string path) where T : class;

    /// <summary>The picture at this path; where there is none, a drawn placeholder and, once, a line in the log.</summary>
    Sprite Picture(string path);

    bool Contains(string path);

    /// <summary>Decodes these pictures on another thread, so that no frame waits for them. What failed can be tried again.</summary>
    Task PrepareAsync(IEnumerable<string> paths);

    /// <summary>
    /// The pixels of a picture, decoded anew. Whoever asks disposes of them, while all other pictures stay in memory for good.
    /// </summary>
    SKImage Decode(string path);

    /// <summary>The lower-case paths of everything that stands directly in the directory.</summary>
    IReadOnlyList<string> List(string directory);
}
