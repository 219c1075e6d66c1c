using System.Numerics;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// What belongs to the door of Camp Permanent: mat, barriers, lamps, flag and bell. Its two posts of baskets stand 592 apart;
/// the origin is on the ground between them.
/// </summary>
internal sealed class CampGate
{
    private readonly Diorama.Result picture = new Diorama { SinP = .866f, CosP = .5f }.Paint(Build());

    /// <summary>Puts it into a picture of the walls; its shadow falls under theirs.</summary>
    public void Draw(SKBitmap walls, float x, float y)
    {
        (x, y) = (MathF.Round(x - picture.X), MathF.Round(y - picture.Y));
        if (!SKRect.Create(x, y, picture.Body.Width, picture.Body.Height).IntersectsWith(walls.Info.Rect)) return;

        using SKBitmap before = walls.Copy();
        using var canvas = new SKCanvas(walls);
        canvas.Clear(SKColors.Transparent);
        picture.DrawShadow(canvas, x, y);
        canvas.DrawBitmap(before, 0, 0, SKSamplingOptions.Default);
        picture.DrawBody(canvas, x, y);
        picture.DrawGlow(canvas, x, y);
    }

    private static Model Build()
    {
        var gate = new Model();
        int steel = gate.Add(Look.Plain, 0x66615F), iron = gate.Add(Look.Plain, 0x403B3C), brass = gate.Add(Look.Plain, 0xD39C42);
        int red = gate.Add(Look.Plain, 0xB4402E), lamp = gate.Add(Look.Glow, 0xFFB24E), post = gate.Add(Look.Post, 0x75503A, 6);
        int brown = gate.Add(Look.Canvas, 0x8A5A3A), straw = gate.Add(Look.Canvas, 0xC9A66A);
        int bar = gate.Add(Look.Hazard, 0xE2AE42, 18, 0x2A2523);

        // doormat
        gate.Box(-74, -30, 0, 148, 66, 3, brown);
        gate.Box(-64, -22, 3, 128, 50, 1, straw);
        gate.Box(-44, -6, 4, 88, 5, .6f, brown);
        gate.Box(-34, 6, 4, 68, 5, .6f, brown);

        // barriers: one up, one down for good
        gate.Box(-236, -9, 0, 14, 18, 66, steel);
        gate.Beam(new(-229, -2, 60), new(-112, -2, 150), 8, bar);
        gate.Box(-240, -7, 58, 16, 14, 12, red);
        gate.Box(222, -9, 0, 14, 18, 66, steel);
        gate.Beam(new(229, -2, 62), new(176, -14, 30), 8, bar);
        gate.Beam(new(168, -30, 4), new(78, -66, 4), 8, bar);

        foreach (float x in new[] { 0, 592 })
        {
            gate.Place = Matrix4x4.CreateTranslation(x, 0, 0);
            gate.Cylinder(-296, -2, 104, 11, 5, iron);
            gate.Cylinder(-296, -2, 109, 8, 13, lamp);
            gate.Cylinder(-296, -2, 122, 11, 6, iron, top: 4);
            gate.Light(-296, -20, 118, 90, 0xFFB050);
        }
        gate.Place = Matrix4x4.Identity;

        gate.Beam(new(-338, 38, 100), new(-338, 38, 206), 4, post);
        gate.Flag(-337, 38, 172, 62, 30, straw);
        gate.Box(-262, -66, 46, 16, 4, 24, brass);
        gate.Cylinder(-254, -68, 52, 5, 3, red);
        return gate;
    }
}
