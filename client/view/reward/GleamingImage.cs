using SkiaSharp;

namespace Brassfold.Cinderlot.View.Reward;

/// <summary>Shows only a band of light that moves across the shape of an image.</summary>
public sealed class GleamingImage : Image
{
    private const float BandWidth = 0.3f;

    private static readonly SKColor[] Band = [new(0xFF, 0xF3, 0xC8, 0), new(0xFF, 0xF3, 0xC8), new(0xFF, 0xF3, 0xC8, 0)];

    /// <summary>The centre of the band, from 0 on the left to 1 on the right.</summary>
    public float Place { get; set => SetAndRepaint(ref field, value); }

    protected override void Paint(Painter painter)
    {
        SKRect box = PaintBounds;
        float middle = box.Left + box.Width * Place;
        float half = box.Width * BandWidth / 2;
        using SKShader light =
            SKShader.CreateLinearGradient(new(middle - half, 0), new(middle + half, 0), Band, null, SKShaderTileMode.Clamp);
        using var brush = new SKPaint { Shader = light, BlendMode = SKBlendMode.SrcIn };
        painter.Canvas.SaveLayer(box, null);
        base.Paint(painter);
        painter.Canvas.DrawPaint(brush);
        painter.Canvas.Restore();
    }
}
