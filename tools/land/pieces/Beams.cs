/*
 * Draws two kinds of light beam as blurred outlines filled with a vertical gradient. Both public
 * methods pass their outline, its height and its colours from top to bottom to the shared Draw.
 */
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Vertical beams of light, which begin at the origin of the canvas.</summary>
internal static class Beams
{
    public static void DrawQuest(SKCanvas canvas)
    {
        using SKPath beam = Picture.Outline(new(-34, -330), new(34, -330), new(22, 0), new(-22, 0));
        // The height must equal that of the outline, so that the transparent first colour falls on
        // its upper edge.
        Draw(canvas, beam, 330, 9, new(0xF0, 0xBE, 0x5A, 0), new(0xF0, 0xBE, 0x5A, 120));
    }

    public static void DrawExit(SKCanvas canvas)
    {
        using SKPath beam = Picture.Outline(new(-84, 0), new(-110, -420), new(110, -420), new(84, 0));
        Draw(canvas, beam, 420, 16, new(0x7C, 0xD0, 0xE2, 0), new(0x7C, 0xD0, 0xE2, 89), new(0xBE, 0xE8, 0xF1, 191));
    }

    private static void Draw(SKCanvas canvas, SKPath beam, float height, float softness, params SKColor[] colours)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, softness);
        // Colours are spaced evenly, so the middle one of the exit beam lies at y = -210.
        using var light = SKShader.CreateLinearGradient(new(0, -height), default, colours, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Shader = light };
        canvas.DrawPath(beam, paint);
    }
}
