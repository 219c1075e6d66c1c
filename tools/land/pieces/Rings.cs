using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Draws rings on the ground around the origin.</summary>
internal static class Rings
{
    public static void Draw(SKCanvas canvas, float radius, SKColor colour)
    {
        canvas.Scale(1, Camera.SinP);
        using var paint = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 4, Color = new SKColor(30, 18, 14, 130) };
        canvas.DrawCircle(1, 4, radius, paint);
        paint.Color = colour.WithAlpha(215);
        canvas.DrawCircle(0, 0, radius, paint);
    }

    /// <summary>Draws the marker of the exit: a dashed ring with three arrows and a glow.</summary>
    public static void DrawExit(SKCanvas canvas)
    {
        canvas.Scale(1, Camera.SinP);
        SKColor[] light = [new(0x4F, 0xA3, 0xB8, 130), new(0x4F, 0xA3, 0xB8, 0)];
        using (var glow = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Screen })
        {
            glow.Shader = SKShader.CreateRadialGradient(default, 74, light, SKShaderTileMode.Clamp);
            canvas.DrawCircle(0, 0, 74, glow);
        }

        DrawExit(canvas, 3, new SKColor(0x18, 0x20, 0x24, 170));
        DrawExit(canvas, 0, new SKColor(0x7C, 0xD0, 0xE2));
    }

    private static void DrawExit(SKCanvas canvas, float y, SKColor colour)
    {
        using var dashes = SKPathEffect.CreateDash([32, 15], 8);
        using var ring = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 6, Color = colour, PathEffect = dashes };
        canvas.DrawCircle(0, y, 58, ring);
        for (int i = 0; i < 3; i++)
        {
            float foot = 22 - i * 21 + y;
            using SKPath arrow = Picture.Outline(
                new(-24, foot), new(0, foot - 17), new(24, foot), new(24, foot + 10), new(0, foot - 7), new(-24, foot + 10));
            using var paint = new SKPaint { IsAntialias = true, Color = colour.WithAlpha((byte)(colour.Alpha * (1 - i * .22f))) };
            canvas.DrawPath(arrow, paint);
        }
    }
}
