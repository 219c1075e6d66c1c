using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>The types of landmarks, which help players with their orientation on large maps.</summary>
internal enum Landmark { PowerLine, Pylon, FallenPylon, Panels, BrokenPanels, SunkenPanels, Sign, Lorry, WindWheel, Flag }

/// <summary>Paints the landmarks, partly buried in sand, and draws them on a map.</summary>
internal static class Landmarks
{
    /// <param name="X">The horizontal distance from the middle of the cell, in pixels.</param>
    /// <param name="Y">The vertical distance from the middle of the cell, in pixels. Positive values are further down.</param>
    public sealed record Standing(Landmark Kind, int Column, int Row, float X = 0, float Y = 0);

    private const float Reach = 900; // pixels; no landmark's image extends further than this from the landmark's position

    private static readonly Soil Ground = Soil.Of(Biome.Sand);

    private static readonly Diorama Painter = new()
    {
        Sun = Ground.Sun * 1.2f,
        Sky = Ground.Sky * 1.1f,
        Dust = Ground.A,
        Ground = Ground.A,
        Sand = 7,
    };

    private static readonly Dictionary<Landmark, Lazy<Diorama.Result>> Pictures = new()
    {
        [Landmark.PowerLine] = new(() => Painter.Paint(Pylons.BuildLine())),
        [Landmark.Pylon] = new(() => Painter.Paint(Pylons.Build())),
        [Landmark.FallenPylon] = new(() => Painter.Paint(Pylons.BuildFallen())),
        [Landmark.Panels] = new(() => Painter.Paint(PanelTable.Build(seed: 3, isBroken: false, high: 24))),
        [Landmark.BrokenPanels] = new(() => Painter.Paint(PanelTable.Build(seed: 8, isBroken: true, high: 24))),
        [Landmark.SunkenPanels] = new(() => Painter.Paint(PanelTable.Build(seed: 5, isBroken: false, high: 12))),
        [Landmark.Sign] = new(() => Painter.Paint(RoadSign.Build())),
        [Landmark.Lorry] = new(() => Painter.Paint(Lorry.Build())),
        [Landmark.WindWheel] = new(() => Painter.Paint(WindWheel.Build())),
        [Landmark.Flag] = new(() => Painter.Paint(FlagOnStones.Build())),
    };

    /// <param name="left">The left edge of the canvas within the image of the whole map.</param>
    /// <param name="top">The top edge of the canvas within the image of the whole map.</param>
    public static void Draw(SKCanvas canvas, Location place, float left, float top)
    {
        canvas.GetDeviceClipBounds(out SKRectI seen);
        var area = SKRect.Inflate(SKRect.Create(left, top, seen.Width, seen.Height), Reach, Reach);
        var standing = (
            from landmark in place.Landmarks
            let middle = place.Centre(landmark.Column, landmark.Row)
            let x = middle.x + landmark.X
            let y = middle.y + landmark.Y
            where area.Contains(x, y)
            orderby y, x
            let picture = Pictures[landmark.Kind].Value
            let lift = Camera.CosP * CellFields.DuneAt(x, y) * 20
            select (Picture: picture, X: x - left - picture.X, Y: y - lift - top - picture.Y)).ToList();
        foreach (var (picture, x, y) in standing) picture.DrawShadow(canvas, x, y);
        foreach (var (picture, x, y) in standing) picture.DrawBody(canvas, x, y);
    }
}
