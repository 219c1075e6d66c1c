using Cinderlot.Engine.Platform;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>
/// The land of the last place: a hundred megabytes that outlive a fight, when the map's scene is gone, but not the next journey.
/// </summary>
public sealed class GroundPictures(IResourceStore resources) : IDisposable
{
    private string[] folders = [];
    private Piece[] pieces = [];

    /// <summary>The pictures of these folders, one folder after the other. Those of the place before are gone then.</summary>
    public IReadOnlyList<Piece> Load(string[] folders)
    {
        if (folders.SequenceEqual(this.folders)) return pieces;

        Dispose();
        string[] paths = [.. folders.SelectMany(resources.List)];
        pieces = new Piece[paths.Length];

        // All cores decode for a tenth of a second, behind the loading screen, so that no part of the land comes late.
        Parallel.For(0, paths.Length, i => pieces[i] = new Piece(int.Parse(Path.GetFileName(paths[i])), resources.Decode(paths[i])));
        this.folders = folders;
        return pieces;
    }

    public void Dispose()
    {
        foreach (Piece piece in pieces) piece.Pixels.Dispose();
        (folders, pieces) = ([], []);
    }

    /// <summary>A part of the land, which is cut into equal squares.</summary>
    /// <param name="Index">Its place, counted row by row from the lower left.</param>
    /// <param name="Pixels">The decoded picture.</param>
    public sealed record Piece(int Index, SKImage Pixels)
    {
        public Sprite Picture { get; } = Sprite.FromImage($"ground {Index}", Pixels);
    }
}
