using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Brightens a round or oval part of the map image, for example around a lamp.</summary>
internal static class LightSpot
{
    /// <param name="flat">The height of the light divided by its width.</param>
    public static void Draw(SKCanvas canvas, float x, float y, float reach, SKColor colour, float flat = 1)
    {
        SKColor[] fading = [colour, colour.WithAlpha((byte)(colour.Alpha * .35f)), colour.WithAlpha(0)];
        var place = SKMatrix.CreateScaleTranslation(1, flat, x, y);
        using var light = SKShader.CreateRadialGradient(default, reach, fading, [0, .4f, 1], SKShaderTileMode.Clamp, place);
        using var brush = new SKPaint { BlendMode = SKBlendMode.Screen, Shader = light };
        canvas.DrawOval(x, y, reach, reach * flat, brush);
    }
}
