using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Lets the engine skip its object and all objects below it while the object's rectangle is out of sight. Only drawing and hit testing are
/// skipped, so behaviours still run. With it, a list of a thousand cards takes only as long to draw as the visible ones. Nothing below it
/// may extend far beyond the rectangle.
/// </summary>
public sealed class Enclosure : Behaviour
{
    /// <summary>How far shadows, frames and flags extend beyond the rectangle.</summary>
    public float Overhang { get; set => SetAndRedraw(ref field, value); }

    internal bool IsInSight(Clip clip, Matrix3x2 toPixels) =>
        toPixels.Map(SKRect.Inflate(RectTransform.Rect.ToSkia(), Overhang, Overhang)).IntersectsWith(clip.Box);
}
