using System.Numerics;
using Cinderlot.Engine.Animation;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Layouts;
using SkiaSharp;

namespace Cinderlot.Engine.Art;

/// <summary>
/// A rounded box with an optional fill, edge and shadows. Depending on these, it is a panel, a gradient, a frame or a round light.
/// </summary>
internal sealed class Plate
{
    private readonly float[] radii;
    private readonly float edge;
    private readonly Gradient? fill;
    private readonly Gradient? edgeFill;
    private readonly Run run;
    private readonly float[]? circle;
    private readonly Color shadowColor;
    private readonly float[]? shadow;
    private readonly float[]? innerShadow;

    public Plate(Element entry, StyleSheet styles)
    {
        entry.Allow("path", "radius", "fill", "run", "circle", "edge", "edgeFill", "shadow", "shadowColor", "innerShadow", "share");
        radii = entry.Find("radius")?.Read(Radii) ?? Radii("0");
        edge = entry.Number("edge", 2);
        fill = entry.Find("fill")?.Read(Stops);
        edgeFill = entry.Find("edgeFill")?.Read(Stops);
        run = entry.Find("run")?.Read(ValueParser.Choice<Run>) ?? Run.Down;
        circle = entry.Find("circle")?.Read(text => ValueParser.Numbers(text, 2));
        shadowColor = entry.Find("shadowColor")?.Read(styles.Color) ?? Color.Black;
        shadow = entry.Find("shadow")?.Read(Shadow);
        innerShadow = entry.Find("innerShadow")?.Read(Shadow);

        // Reads the colours of a gradient. Colours without positions are distributed evenly.
        Gradient Stops(string text)
        {
            string[] stops = ValueParser.Items(text);
            return new(text.Contains(':')
                ? ValueParser.Keys(text, styles.Color).Select(key => new ColorKey(key.Time, key.Value))
                : stops.Select((color, i) => new ColorKey(i / Math.Max(1f, stops.Length - 1), styles.Color(color))));
        }

        // Reads one radius for all corners, or four radii, clockwise from the top left.
        static float[] Radii(string text) => ValueParser.Numbers(text, 4);

        // Reads the vertical offset, the blur and the opacity of a shadow.
        static float[] Shadow(string text) => ValueParser.Numbers(text, 3);
    }

    private enum Run
    {
        Down,
        Across,
        Round,
    }

    public Sprite ToSprite(string name) =>
        new PaintedSprite(name, new Vector2(128), Paint, stretches: true)
        {
            Bleed = shadow is null ? 0 : MathF.Ceiling(shadow[0] + 3 * shadow[1]),
        };

    private SKPaint Brush(Gradient colors, SKRect box, Run run)
    {
        SKColor[] stops = [.. colors.ColorKeys.Select(key => key.Color.ToSkia())];
        if (stops.Length == 1) return new SKPaint { IsAntialias = true, Color = stops[0] };

        float[] offsets = [.. colors.ColorKeys.Select(key => key.Time)];
        SKPoint end = run == Run.Down ? new(box.Left, box.Bottom) : new(box.Right, box.Top);
        using SKShader shader = run == Run.Round
            ? SKShader.CreateRadialGradient(default, 1, stops, offsets, SKShaderTileMode.Clamp, Circle(box))
            : SKShader.CreateLinearGradient(box.Location, end, stops, offsets, SKShaderTileMode.Clamp);
        return new SKPaint { IsAntialias = true, Shader = shader };
    }

    private void Paint(SKCanvas canvas, SKRect box)
    {
        using SKRoundRect outline = Rounded(box, inset: 0);
        if (shadow is not null) PaintShadow(canvas, outline, shadow, shadowColor);
        if (fill is not null)
        {
            using SKPaint brush = Brush(fill, box, run);
            canvas.DrawRoundRect(outline, brush);
        }

        if (innerShadow is not null) PaintShadow(canvas, outline, innerShadow, Color.Black, inside: true);
        if (edgeFill is null) return;

        using SKPaint pen = Brush(edgeFill, box, Run.Down);
        pen.IsStroke = true;
        pen.StrokeWidth = edge;
        using SKRoundRect middle = Rounded(box, edge / 2);
        canvas.DrawRoundRect(middle, pen);
    }

    /// <summary>
    /// Returns the circle of a round gradient. By default, it fills the box. Otherwise, the catalogue entry defines the distance of its
    /// centre from the top of the box, and its radius.
    /// </summary>
    private SKMatrix Circle(SKRect box) => circle is [var down, var radius]
        ? SKMatrix.CreateScaleTranslation(radius, radius, box.MidX, box.Top + down)
        : SKMatrix.CreateScaleTranslation(box.Width / 2, box.Height / 2, box.MidX, box.MidY);

    private SKRoundRect Rounded(SKRect box, float inset)
    {
        float most = Math.Min(box.Width, box.Height) / 2;
        var outline = new SKRoundRect();
        outline.SetRectRadii(
            SKRect.Inflate(box, -inset, -inset), Array.ConvertAll(radii, radius => Both(Math.Max(0, Math.Min(radius, most) - inset))));
        return outline;

        static SKPoint Both(float radius) => new(radius, radius);
    }

    /// <summary>
    /// Paints a shadow inside or outside a box. The outer shadow is cut out below the box, because it would be visible through a
    /// translucent box.
    /// </summary>
    private static void PaintShadow(SKCanvas canvas, SKRoundRect outline, float[] shadow, Color color, bool inside = false)
    {
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, shadow[1]);
        using var brush = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = color.WithAlpha(shadow[2]).ToSkia() };
        using var around = new SKRoundRect(SKRect.Inflate(outline.Rect, 60, 60));
        canvas.Save();
        canvas.ClipRoundRect(outline, inside ? SKClipOperation.Intersect : SKClipOperation.Difference, antialias: true);
        canvas.Translate(0, shadow[0]);
        if (inside) canvas.DrawRoundRectDifference(around, outline, brush);
        else canvas.DrawRoundRect(outline, brush);
        canvas.Restore();
    }
}
