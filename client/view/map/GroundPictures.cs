using Cinderlot.Engine.Platform;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The land of the last place: a hundred megabytes that outlive a fight, when the map's scene is gone, but not the way home.
/// </summary>
public sealed class GroundPictures : IDisposable
{
    private readonly IResourceStore resources;
    private string folder = "";
    private Piece[] pieces = [];

    public GroundPictures(IResourceStore resources, SceneSet scenes)
    {
        this.resources = resources;
        scenes.SceneLoaded += scene =>
        {
            if (scene.Name == SceneManager.MENU_SCENE_NAME) Dispose();
        };
    }

    /// <summary>The pictures of a folder. Those of the place before are gone then.</summary>
    public IReadOnlyList<Piece> Load(string folder)
    {
        if (folder == this.folder) return pieces;

        Dispose();
        string[] paths = [.. resources.List(folder)];
        pieces = new Piece[paths.Length];

        // All cores decode for a tenth of a second, behind the loading screen, so that no part of the land comes late.
        Parallel.For(0, paths.Length, i => pieces[i] = new Piece(int.Parse(Path.GetFileName(paths[i])), resources.Decode(paths[i])));
        this.folder = folder;
        return pieces;
    }

    public void Dispose()
    {
        foreach (Piece piece in pieces) piece.Pixels.Dispose();
        folder = "";
        pieces = [];
    }

    /// <summary>A part of the land, which is cut into equal squares.</summary>
    /// <param name="Index">Its place, counted row by row from the lower left.</param>
    /// <param name="Pixels">The decoded picture.</param>
    public sealed record Piece(int Index, SKImage Pixels)
    {
        public Sprite Picture { get; } = Sprite.FromImage($"ground {Index}", Pixels);
    }
}
