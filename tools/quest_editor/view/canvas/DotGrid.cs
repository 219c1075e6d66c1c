using SkiaSharp;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Draws a grid of faint dots. In every fifth row, every fifth dot is more visible.</summary>
public sealed class DotGrid : Graphic
{
    private const float Step = 24;
    private const int StrongStep = 5;
    private const float Tile = Step * StrongStep;

    // Draw the tile once and repeat it, which is much faster than drawing thousands of dots.
    private static readonly Sprite Dots = Sprite.FromPainter("dots", new(Tile), PaintTile, isOpaque: true);

    private static readonly SKColor Ground = SKColor.Parse("#1A1512"), Bone = SKColor.Parse("#ECE0C8");

    protected override SKRect PaintBounds => RectTransform.Rect.ToSkia();

    protected override void Paint(Painter painter)
    {
        // Draw only the visible tiles, because the canvas consists of forty thousand.
        SKRect sight = painter.Canvas.LocalClipBounds;
        for (float y = MathF.Floor(sight.Top / Tile) * Tile; y < sight.Bottom; y += Tile)
        {
            for (float x = MathF.Floor(sight.Left / Tile) * Tile; x < sight.Right; x += Tile)
                painter.DrawSprite(Dots, SKRect.Create(x, y, Tile, Tile), Color.White);
        }
    }

    private static void PaintTile(SKCanvas canvas, SKRect box)
    {
        using var brush = new SKPaint { IsAntialias = true };
        canvas.DrawColor(Ground);
        for (int row = 0; row < StrongStep; row++)
        {
            for (int column = 0; column < StrongStep; column++)
            {
                bool strong = row == 0 && column == 0;
                brush.Color = Bone.WithAlpha(strong ? (byte)41 : (byte)19);
                canvas.DrawCircle(box.Left + (column + 0.5f) * Step, box.Top + (row + 0.5f) * Step, strong ? 1.5f : 1, brush);
            }
        }
    }
}
