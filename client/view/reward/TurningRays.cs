using SkiaSharp;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Shows an image only inside a wheel of rays, which animations can turn. The image itself does not turn, which is much faster to draw.
/// </summary>
public sealed class TurningRays : Image
{
    public int Count { get; set => SetAndRepaint(ref field, value); } = 16;

    /// <summary>How far the wheel has turned clockwise, in degrees.</summary>
    public float Degrees { get; set => SetAndRepaint(ref field, value); }

    protected override void Paint(Painter painter)
    {
        SKRect box = PaintBounds;
        var middle = new SKPoint(box.MidX, box.MidY);
        using var wheel = new SKPathBuilder();
        for (int ray = 0; ray < Count; ray++)
        {
            float half = (ray % 2 == 0 ? 0.3f : 0.18f) * 360 / Count;
            float angle = Degrees + 360f * ray / Count;
            wheel.AddPoly([middle, RimAt(angle - half), RimAt(angle + half)], close: true);
        }

        using SKPath rays = wheel.Detach();
        painter.Canvas.ClipPath(rays, antialias: true);
        base.Paint(painter);

        SKPoint RimAt(float angle) => middle + SKMatrix.CreateRotationDegrees(angle).MapVector(box.Width / 2, 0);
    }
}
