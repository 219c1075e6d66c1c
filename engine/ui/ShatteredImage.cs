using System.Numerics;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>An image that breaks apart from its centre. It has nine wedges with two pieces each.</summary>
public sealed class ShatteredImage : Graphic
{
    private const int Wedges = 9;
    private const int TextureSize = 640;

    private static readonly Shard[] Shards = Break(new Random(6));

    private SKImage? painted;

    public Sprite? Sprite
    {
        get;
        set
        {
            if (SetAndRepaint(ref field, value)) painted = null;
        }
    }

    /// <summary>Roughly how far the outer pieces have moved, as a share of the image's width. At 0, the image is whole.</summary>
    public float Spread { get; set => SetAndRepaint(ref field, value); }

    protected internal override SKRect PaintBounds => SKRect.Inflate(Square, Square.Width * Spread * 2, Square.Height * Spread * 2);

    internal override bool MayOverflow => true;

    private SKRect Square => RectTransform.Rect.ToSkia().AspectFit(new(1, 1));

    protected internal override void Paint(Painter painter)
    {
        if (Sprite is null) return;
        SKImage texture = Sprite.ToTexture(TextureSize, ref painted);

        SKCanvas canvas = painter.Canvas;
        canvas.Translate(Square.MidX, Square.MidY);
        canvas.Scale(Square.Width);
        SKRect whole = new SKRect(-0.5f, -0.5f, 0.5f, 0.5f).AspectFit(new(texture.Width, texture.Height));
        foreach (Shard shard in Shards)
        {
            canvas.Save();
            canvas.Translate(shard.Offset.X * Spread, shard.Offset.Y * Spread);
            canvas.RotateDegrees(shard.Turn * Spread, shard.Offset.X * 0.3f, shard.Offset.Y * 0.3f);

            // While the image is whole, smoothed edges would be visible as thin lines.
            canvas.ClipPath(shard.Outline, antialias: Spread > 0);
            canvas.DrawImage(texture, whole, Painter.Smooth, painter.PictureBrush(painter.Tint));
            canvas.Restore();
        }
    }

    private static Shard[] Break(Random random)
    {
        const float Core = 0.26f, Beyond = 1;
        float[] cuts = [.. Enumerable.Range(0, Wedges).Select(index => MathF.Tau * (index + 0.7f * random.NextSingle()) / Wedges)];
        return [.. cuts.Zip([.. cuts[1..], cuts[0] + MathF.Tau], Wedge).SelectMany(pieces => pieces)];

        Shard[] Wedge(float from, float to)
        {
            Vector2 direction = At(1, (from + to) / 2);
            return
            [
                Piece(direction * 0.42f, Vector2.Zero, At(Core, from), At(Core, to)),
                Piece(direction * 1.15f, At(Core, from), At(Beyond, from), At(Beyond, to), At(Core, to)),
            ];
        }

        Shard Piece(Vector2 direction, params Vector2[] corners)
        {
            using var outline = new SKPathBuilder();
            outline.AddPoly([.. corners.Select(corner => new SKPoint(corner.X, corner.Y))], close: true);
            Vector2 offset = direction * float.Lerp(0.8f, 1.3f, random.NextSingle());
            return new(outline.Detach(), offset, Turn: float.Lerp(-40, 40, random.NextSingle()));
        }

        static Vector2 At(float distance, float angle) => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * distance;
    }

    /// <summary>A piece of a square with side length 1 around the origin, with its movement and rotation at a spread of 1.</summary>
    private sealed record Shard(SKPath Outline, Vector2 Offset, float Turn);
}
