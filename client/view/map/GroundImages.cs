using Cinderlot.Engine.Platform;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// Keeps the ground images of the last location, up to about 100 MB. They remain in memory during a battle, which unloads the scene of the
/// map, but not after the return to the town.
/// </summary>
public sealed class GroundImages : IDisposable
{
    private readonly IResourceStore resources;
    private string folder = "";
    private Piece[] pieces = [];

    public GroundImages(IResourceStore resources, SceneSet scenes)
    {
        this.resources = resources;
        scenes.SceneLoaded += scene =>
        {
            if (scene.Name == SceneManager.MENU_SCENE_NAME) Dispose();
        };
    }

    /// <summary>Returns the images of a folder. Releases those of the previous location.</summary>
    public IReadOnlyList<Piece> Load(string folder)
    {
        if (folder == this.folder) return pieces;

        Dispose();
        string[] paths = [.. resources.List(folder)];

        // Decode the images on all cores. This takes a fraction of a second behind the loading screen, and no part of the map appears late.
        var loaded = new Piece[paths.Length];
        Parallel.For(0, paths.Length, i => loaded[i] = new Piece(int.Parse(Path.GetFileName(paths[i])), resources.Decode(paths[i])));
        (pieces, this.folder) = (loaded, folder);
        return pieces;
    }

    public void Dispose()
    {
        foreach (Piece piece in pieces) piece.Pixels.Dispose();
        folder = "";
        pieces = [];
    }

    /// <summary>A part of the ground, which is divided into equal rectangles.</summary>
    /// <param name="Index">The position, counted row by row from the lower left.</param>
    /// <param name="Pixels">The decoded image.</param>
    public sealed record Piece(int Index, SKImage Pixels)
    {
        public Sprite Sprite { get; } = Sprite.FromImage($"ground {Index}", Pixels);
    }
}
