/*
 * Wraps SkiaSharp paints, gradients and shapes so that drawing code needs a single call for each.
 * The gradient methods create shaders, the Brush methods turn a colour or a shader into a paint,
 * and the canvas methods create and dispose of their own paint. A paint returned by Brush belongs
 * to the caller, who must dispose of it.
 */
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>Short methods that create brushes and draw simple shapes, for the film and its projector.</summary>
internal static class Ink
{
    /// <summary>
    /// Clamping comes before the cast, so a fraction outside 0 to 1 becomes fully transparent or
    /// fully opaque. For example, 0.05 gives 12.75, which is rounded to 13.
    /// </summary>
    public static SKColor WithShare(this SKColor color, float alpha) => color.WithAlpha((byte)Math.Clamp(MathF.Round(alpha * 255), 0, 255));

    /// <summary>
    /// A line width of 0 gives a filled shape, and a larger one gives an outline of that width.
    /// </summary>
    public static SKPaint Brush(SKColor color, float line = 0) => new()
    {
        IsAntialias = true,
        Color = color,
        IsStroke = line > 0,
        StrokeWidth = line,
        StrokeJoin = SKStrokeJoin.Round,
    };

    public static SKPaint Brush(SKShader shader, float line = 0)
    {
        // The paint's alpha scales the shader's output, so an opaque colour leaves the gradient
        // unchanged.
        SKPaint brush = Brush(SKColors.White, line);
        brush.Shader = shader;
        // The paint keeps its own reference to the shader, so this one can be released. The caller
        // must not use the shader again.
        shader.Dispose();
        return brush;
    }

    public static SKShader Down(float top, float bottom, params SKColor[] colors) =>
        SKShader.CreateLinearGradient(new(0, top), new(0, bottom), colors, SKShaderTileMode.Clamp);

    public static SKShader Round(float x, float y, float radius, SKColor[] colors, float[]? positions = null) =>
        SKShader.CreateRadialGradient(new(x, y), radius, colors, positions, SKShaderTileMode.Clamp);

    public static void Box(this SKCanvas canvas, SKRect box, SKColor color)
    {
        using SKPaint brush = Brush(color);
        canvas.DrawRect(box, brush);
    }

    public static void Disc(this SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using SKPaint brush = Brush(color);
        canvas.DrawCircle(x, y, radius, brush);
    }

    /// <summary>Draws a round light. Its colours are added to those below.</summary>
    public static void Shine(this SKCanvas canvas, float x, float y, float radius, params SKColor[] colors)
    {
        using SKPaint brush = Brush(Round(x, y, radius, colors));
        brush.BlendMode = SKBlendMode.Plus;
        canvas.DrawCircle(x, y, radius, brush);
    }
}
