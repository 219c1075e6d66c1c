using System.Runtime.InteropServices;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>A car from straight above, turned to its heading: how high it is at each point, and which paint it has there.</summary>
internal sealed class CarPlan
{
    // Heights have soft edges, so that slanting sides stay smooth; paints cannot be mixed.
    private readonly SKBitmap heights, paints;
    private readonly SKCanvas heightCanvas, paintCanvas;

    /// <param name="place">Moves and turns the ground's grid to that of the car.</param>
    public CarPlan(int width, int height, Action<SKCanvas> place)
    {
        // Drawn with x and y swapped: a column of the ground is a row here.
        var size = new SKImageInfo(height, width, SKColorType.Bgra8888, SKAlphaType.Opaque);
        heights = new(size);
        paints = new(size);
        heightCanvas = new(heights);
        paintCanvas = new(paints);
        foreach (SKCanvas canvas in new[] { heightCanvas, paintCanvas })
        {
            canvas.Clear(SKColors.Black);
            canvas.SetMatrix(new SKMatrix(0, 1, 0, 1, 0, 0, 0, 0, 1));
            place(canvas);
        }
    }

    public void Add(float x, float y, float length, float width, float height, int paint, float round = 0)
    {
        using var brush = new SKPaint { IsAntialias = true, Color = new SKColor(0, 0, (byte)(height * 5)) };
        heightCanvas.DrawRoundRect(x, y, length, width, round, round, brush);
        brush.IsAntialias = false;
        brush.Color = new SKColor(0, 0, (byte)(paint + 1));
        paintCanvas.DrawRoundRect(x, y, length, width, round, round, brush);
    }

    /// <summary>A plate on each side of the car.</summary>
    public void AddPair(float x, float y, float length, float width, float height, int paint, float round = 0)
    {
        Add(x, y, length, width, height, paint, round);
        Add(x, -y - width, length, width, height, paint, round);
    }

    /// <summary>Rounds all edges a little.</summary>
    public void Finish()
    {
        using var blur = SKImageFilter.CreateBlur(1.1f, 1.1f);
        using var brush = new SKPaint { ImageFilter = blur, BlendMode = SKBlendMode.Src };
        using var sharp = SKImage.FromBitmap(heights);
        heightCanvas.ResetMatrix();
        heightCanvas.DrawImage(sharp, 0, 0, SKSamplingOptions.Default, brush);
        heightCanvas.Dispose();
        paintCanvas.Dispose();
    }

    /// <summary>The height at a point, and its paint; -1 beside the car.</summary>
    public (float Height, int Paint) At(int x, int y) => ((Read(heights, x, y) & 255) / 5f, (int)(Read(paints, x, y) & 255) - 1);

    private static uint Read(SKBitmap picture, int x, int y) =>
        MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan())[x * picture.Width + y];
}
