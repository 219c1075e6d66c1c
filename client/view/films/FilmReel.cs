using Brassfold.Cinderlot.Model.Films;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>A film of the game's cinema, prepared for one screen size. The background of each scene is rendered in advance.</summary>
internal sealed class FilmReel
{
    public const float Width = 1000;
    public const float Height = 900;

    /// <summary>
    /// The size of an image relative to the screen. It is slightly larger, so that no edge is visible while the image shakes.
    /// </summary>
    public const float Overhang = 1.01f;

    private const float IrisSeconds = 0.34f;
    private const float HeadStart = 0.08f;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKColor Haze = SKColor.Parse("FFF6E6");

    private readonly Dictionary<FilmScene, Sprite> stills = new(ReferenceEqualityComparer.Instance);
    private readonly ResourceStore resources;
    private readonly Func<string, string> getText;
    private readonly ActorPainter actors;
    private readonly float scale;

    /// <param name="film">The film to show.</param>
    /// <param name="resources">Contains the images of the film.</param>
    /// <param name="getText">Returns the text of a key, for the title cards.</param>
    /// <param name="scale">The number of pixels per unit of the film.</param>
    public FilmReel(Film film, ResourceStore resources, Func<string, string> getText, float scale)
    {
        (Film, this.resources, this.getText, this.scale) = (film, resources, getText, scale);
        actors = new ActorPainter(resources);
    }

    public Film Film { get; }

    /// <summary>Renders the backgrounds and loads the actors. Can run on any thread.</summary>
    public void Read()
    {
        using SKImage frame = resources.Decode("films/card");
        var cards = new CardPainter(resources, frame);
        foreach (FilmScene scene in Film.Scenes)
        {
            if (scene is Shot shot) actors.Prepare(shot, scale);
            stills[scene] = Sprite.FromImage(Film.Name, PaintStill(canvas =>
            {
                if (scene is Card card) cards.Paint(canvas, card, getText);
                else PaintBackground(canvas, (Shot)scene);
            }));
        }
    }

    /// <summary>
    /// Draws the film at a point in time. <paramref name="box"/> is the whole screen, and <paramref name="shift"/> the offset of the
    /// shaking image.
    /// </summary>
    public void Paint(Painter painter, SKRect box, SKPoint shift, float time)
    {
        (FilmScene scene, float since) = Film.SceneAt(time);
        SKRect larger = SKRect.Inflate(box, box.Width * (Overhang - 1) / 2, box.Height * (Overhang - 1) / 2);
        larger.Offset(shift);
        float shown = scene is Card ? Math.Min(1, (since + HeadStart) / 0.25f) : 1;
        painter.DrawSprite(stills[scene], larger, painter.Tint.WithAlpha(painter.Tint.A * shown));
        if (scene is not Shot shot) return;

        SKCanvas canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(larger.Left, larger.Top);
        canvas.Scale(larger.Width / Width);
        foreach (Actor actor in shot.Actors) actors.Paint(canvas, actor, since, scale);
        PaintIris(canvas, shot, since);
        canvas.Restore();
    }

    /// <summary>
    /// Runs <paramref name="paint"/>. Then darkens the corners of the drawn image and gives it the colours of an old film.
    /// </summary>
    public static void PaintToned(SKCanvas canvas, Action paint)
    {
        using var tone = new SKPaint { ColorFilter = FilmTone.Filter };
        canvas.SaveLayer(tone);
        paint();
        using SKPaint corners = Ink.Brush(Ink.Round(
            500, 440, 780, [SKColors.Black.WithShare(0), SKColors.Black.WithShare(0.06f), SKColors.Black.WithShare(0.62f)], [0, 0.52f, 1]));
        canvas.DrawRect(SKRect.Create(-10, -10, Width + 20, Height + 20), corners);
        canvas.Restore();
    }

    private static void PaintIris(SKCanvas canvas, Shot shot, float since)
    {
        float open = Math.Min(since + HeadStart, shot.Seconds - since) / IrisSeconds;
        if (open >= 1) return;

        using var around = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        around.AddRect(SKRect.Create(-50, -50, Width + 100, Height + 100));
        around.AddCircle(shot.Iris[0], shot.Iris[1], 860 * open * open);
        using SKPath dark = around.Detach();
        using SKPaint brush = Ink.Brush(FilmTone.Black);
        canvas.DrawPath(dark, brush);
    }

    private SKImage PaintStill(Action<SKCanvas> paint)
    {
        var size = new SKImageInfo(
            (int)MathF.Round(Width * Overhang * scale), (int)MathF.Round(Height * Overhang * scale),
            SKColorType.Bgra8888, SKAlphaType.Opaque);
        using var surface = SKSurface.Create(size);
        surface.Canvas.Scale(size.Width / Width, size.Height / Height);
        PaintToned(surface.Canvas, () => paint(surface.Canvas));
        return surface.Snapshot();
    }

    /// <summary>Draws part of a battlefield under a haze, so that the actors stand out.</summary>
    private void PaintBackground(SKCanvas canvas, Shot shot)
    {
        canvas.Save();
        canvas.Scale(Width / shot.View[2]);
        canvas.Translate(-shot.View[0], -shot.View[1]);
        for (int i = 0; i < 3; i++)
        {
            using SKImage layer = resources.Decode($"battle/{shot.Place}/{i}");
            canvas.DrawImage(layer, 0, 0, Smooth);
        }

        canvas.Restore();
        using SKPaint haze = Ink.Brush(Ink.Down(0, Height, Haze.WithShare(0.5f), Haze.WithShare(0.42f), Haze.WithShare(0.2f)));
        canvas.DrawRect(SKRect.Create(Width, Height), haze);
    }
}
