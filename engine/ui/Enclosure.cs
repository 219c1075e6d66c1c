using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>
/// Lets its object be culled with all below it: nothing there reaches far beyond its box. While that is out of sight, drawing and hits
/// pass over the whole subtree, whose behaviours go on running: a sheet of a thousand cards costs as much as those that are seen.
/// </summary>
public sealed class Enclosure : Behaviour
{
    /// <summary>How far shadows, frames and flags stand out.</summary>
    public float Overhang { get; set => SetAndRedraw(ref field, value); }

    internal bool IsInSight(Clip clip, Matrix3x2 toPixels) =>
        toPixels.Map(SKRect.Inflate(RectTransform.Rect.ToSkia(), Overhang, Overhang)).IntersectsWith(clip.Box);
}
