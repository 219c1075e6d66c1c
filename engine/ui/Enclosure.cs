using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Makes areas with many objects faster. While the rectangle of this object is out of sight, the engine skips drawing and hit testing for
/// the object and all objects below it. Their behaviours still run. The objects below must not extend far beyond the rectangle.
/// </summary>
public sealed class Enclosure : Behaviour
{
    /// <summary>How far shadows, frames and badges extend beyond the rectangle.</summary>
    public float Overhang { get; set => SetAndRedraw(ref field, value); }

    internal bool IsInSight(Clip clip, Matrix3x2 toPixels) =>
        toPixels.Map(SKRect.Inflate(RectTransform.Rect.ToSkia(), Overhang, Overhang)).IntersectsWith(clip.Box);
}
