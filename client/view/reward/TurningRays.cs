using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>
/// Shows its picture through a wheel of rays that turns slowly. The picture stays upright, which is far cheaper to paint.
/// </summary>
public sealed class TurningRays : Image
{
    private const int Count = 16;
    private const float DegreesASecond = 6;

    // At this pace a ray's far end moves three pixels a step, and the screen behind is painted half as often.
    private const float StepsASecond = 30;

    private float degrees;

    protected override void OnFrame() => SetAndRepaint(ref degrees, MathF.Floor(Time.Now * StepsASecond) / StepsASecond * DegreesASecond);

    protected override void Paint(Painter painter)
    {
        SKRect box = PaintBounds;
        var middle = new SKPoint(box.MidX, box.MidY);
        using var wheel = new SKPathBuilder();
        for (int ray = 0; ray < Count; ray++)
        {
            float half = (ray % 2 == 0 ? 0.3f : 0.18f) * 360 / Count;
            float angle = degrees + 360f * ray / Count;
            wheel.AddPoly([middle, RimAt(angle - half), RimAt(angle + half)], close: true);
        }

        using SKPath rays = wheel.Detach();
        painter.Canvas.ClipPath(rays, antialias: true);
        base.Paint(painter);

        SKPoint RimAt(float angle) => middle + SKMatrix.CreateRotationDegrees(angle).MapVector(box.Width / 2, 0);
    }
}
