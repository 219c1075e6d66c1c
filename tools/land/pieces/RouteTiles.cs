using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>
/// Draws the arrows of a planned route, one tile for each pair of cell edges. The row is the edge where the route enters the cell, the
/// column is the edge where it leaves. In the last column the route ends with a target ring.
/// </summary>
internal static class RouteTiles
{
    private const int Side = 160;
    public const int Width = 7 * Side, Height = 6 * Side;

    private static readonly SKPoint[] Edges =
    [
        new(0, -73.825f), new(73.95f, -36.9125f), new(73.95f, 36.9125f), new(0, 73.825f), new(-73.95f, 36.9125f), new(-73.95f, -36.9125f),
    ];

    public static void Draw(SKCanvas canvas, SKColor colour)
    {
        for (int from = 0; from < 6; from++)
            for (int to = 0; to < 7; to++)
            {
                if (from == to) continue;

                canvas.Save();
                canvas.ClipRect(SKRect.Create(to * Side, from * Side, Side, Side));
                canvas.Translate((to + .5f) * Side, (from + .5f) * Side);
                SKPoint? next = to < 6 ? Edges[to] : null;
                Draw(canvas, Edges[from], next, new SKColor(24, 14, 10, 120), 3, 6, 5);
                Draw(canvas, Edges[from], next, MapMarkers.Mix(colour, SKColors.Black, .45f), 0, 0, 5);
                Draw(canvas, Edges[from], next, colour, 0, 0, 0);
                Draw(canvas, Edges[from], next, MapMarkers.Mix(colour, SKColors.White, .30f).WithAlpha(150), -1.5f, -2, -9);
                canvas.Restore();
            }
    }

    private static void Draw(SKCanvas canvas, SKPoint from, SKPoint? to, SKColor colour, float x, float y, float wider)
    {
        canvas.Save();
        canvas.Translate(x, y);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = colour,
            IsStroke = true,
            StrokeWidth = 17 + wider,
            StrokeJoin = SKStrokeJoin.Round,
        };
        using var line = new SKPathBuilder();
        line.MoveTo(from.X * .86f, from.Y * .86f);
        if (to is { } edge) line.QuadTo(from.X * .2f, from.Y * .2f, edge.X * .52f, edge.Y * .52f);
        else line.LineTo(from.X * .52f, from.Y * .52f);
        using SKPath route = line.Detach();
        canvas.DrawPath(route, paint);

        if (to is { } target) DrawHead(canvas, paint, target, wider);
        else
        {
            canvas.Scale(1, Camera.SinP);
            paint.StrokeWidth = 10 + wider;
            canvas.DrawCircle(0, 0, 32, paint);
            paint.IsStroke = false;
            canvas.DrawCircle(0, 0, 13 + wider / 2, paint);
        }
        canvas.Restore();
    }

    private static void DrawHead(SKCanvas canvas, SKPaint paint, SKPoint to, float wider)
    {
        float half = 22 + wider / 2;
        float length = 30 + wider * .6f;
        float far = to.Length;
        float ux = to.X / far;
        float uy = to.Y / far;
        float x = to.X * .5f - ux * wider * .4f;
        float y = to.Y * .5f - uy * wider * .4f;
        using SKPath head = Picture.Outline(
            new(x - uy * half, y + ux * half), new(x + ux * length, y + uy * length), new(x + uy * half, y - ux * half));
        paint.IsStroke = false;
        canvas.DrawPath(head, paint);
    }
}
