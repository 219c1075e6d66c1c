/*
 * Turns the running time into numbered images and paints the one that is due. Show can be called
 * in each frame, because it repaints only when the image number or the reel changes. Paint then
 * chooses between countdown, film and lit screen by the reel and the stored time, and takes both
 * the shaking and the wear from the same image number.
 */
using Brassfold.Cinderlot.ViewModel.Films;
using Cinderlot.Engine.Text;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>
/// Shows a film in the game's cinema with twelve images per second. Before the film, shows a countdown, and after it, the empty screen in
/// the light of the projector.
/// </summary>
public sealed class FilmSheet : Graphic
{
    private const float ImagesPerSecond = 12;
    private const float Radius = 34;

    private static readonly SKColor Lit = SKColor.Parse("FFF4DC");

    private FilmReel? reel;
    private int image = int.MinValue;
    private float time;

    public FontFace? Numbers { get; set => SetAndRepaint(ref field, value); }

    protected override SKRect PaintBounds => Box;

    private SKRect Box => RectTransform.Rect.ToSkia();

    /// <param name="reel">The film, or null while its images are loading.</param>
    /// <param name="time">Seconds since the start of the film. During the countdown, the time is negative.</param>
    internal void Show(FilmReel? reel, float time)
    {
        // Floor also rounds negative times down, unlike a cast: -0.01 gives image -1 instead of 0,
        // so the countdown lasts until zero. A time of 2.3 gives image 27 and is stored as 2.25.
        int next = (int)MathF.Floor(time * ImagesPerSecond);
        if (reel == this.reel && next == image) return;
        (this.reel, this.time, image) = (reel, next / ImagesPerSecond, next);
        Repaint();
    }

    protected override void Paint(Painter painter)
    {
        SKRect box = Box;
        SKCanvas canvas = painter.Canvas;
        using var edge = new SKRoundRect(box, Radius);
        canvas.ClipRoundRect(edge, antialias: true);
        if (reel is not null && time >= reel.Film.Seconds)
        {
            using SKPaint light = Ink.Brush(Lit.WithShare(painter.Tint.A));
            canvas.DrawRect(box, light);
            canvas.Shine(box.MidX, box.MidY, 1000, CinemaImages.LampLight);
        }
        else
        {
            SKPoint shift = FilmWear.GetOffset(image);
            // The reel scales itself to the box, so it must be painted before the canvas changes
            // to film units. The wear follows, so that it lies over the film as well as the
            // countdown.
            if (reel is not null && time >= 0) reel.Paint(painter, box, shift, time);
            canvas.Save();
            canvas.Translate(box.Left, box.Top);
            canvas.Scale(box.Width / FilmReel.Width);
            if (reel is null || time < 0) FilmReel.PaintToned(canvas, () => PaintCountdown(canvas));
            FilmWear.Paint(canvas, image);
            canvas.Restore();
        }
    }

    private void PaintCountdown(SKCanvas canvas)
    {
        // With 2.25 numbers left, the screen shows a 3, and the shade covers 0.75 of the circle,
        // which is 270 degrees clockwise from the top. Its radius of 900 reaches beyond the
        // corners.
        float left = -time / FilmViewModel.SecondsOfNumber;
        float number = MathF.Ceiling(left);
        canvas.Clear(SKColor.Parse("B9B2A4"));
        using (SKPaint shade = Ink.Brush(SKColor.Parse("7C766B")))
            canvas.DrawArc(SKRect.Create(-400, -450, 1800, 1800), -90, 360 * (number - left), true, shade);

        using (SKPaint ring = Ink.Brush(SKColor.Parse("F6F2E6"), line: 12))
        {
            canvas.DrawCircle(500, 450, 330, ring);
            canvas.DrawCircle(500, 450, 290, ring);
        }

        canvas.Box(SKRect.Create(0, 447, 1000, 6), SKColor.Parse("2A2622"));
        canvas.Box(SKRect.Create(497, 0, 6, 900), SKColor.Parse("2A2622"));
        using SKPaint black = Ink.Brush(SKColor.Parse("1C1815"));
        using SKFont font = (Numbers ?? FontFace.System).AtSize(400);
        canvas.DrawText($"{number}", 500, 588, SKTextAlign.Center, font, black);
    }
}
