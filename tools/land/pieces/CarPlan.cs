using System.Runtime.InteropServices;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>A car seen from above and rotated to its direction. It contains the height and the colour of each point.</summary>
internal sealed class CarPlan
{
    // Heights have soft edges, so that slanted sides look smooth. Colours are numbers in a list, so they cannot be blended.
    private readonly SKBitmap heights, paints;
    private readonly SKCanvas heightCanvas, paintCanvas;

    /// <param name="place">Sets the transformation between the ground and the car.</param>
    public CarPlan(int width, int height, Action<SKCanvas> place)
    {
        // x and y are swapped, so that a column of the ground is a row here, which is faster to read.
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

    /// <summary>Adds the same box on both sides of the car.</summary>
    public void AddPair(float x, float y, float length, float width, float height, int paint, float round = 0)
    {
        Add(x, y, length, width, height, paint, round);
        Add(x, -y - width, length, width, height, paint, round);
    }

    /// <summary>Slightly rounds all edges and completes the plan.</summary>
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

    /// <summary>Returns the height and the colour number of a point. Beside the car, the colour number is -1.</summary>
    public (float Height, int Paint) At(int x, int y) => ((Read(heights, x, y) & 255) / 5f, (int)(Read(paints, x, y) & 255) - 1);

    private static uint Read(SKBitmap picture, int x, int y) =>
        MemoryMarshal.Cast<byte, uint>(picture.GetPixelSpan())[x * picture.Width + y];
}
