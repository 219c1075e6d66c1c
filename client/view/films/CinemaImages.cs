using System.Numerics;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>
/// Creates the images of the cinema that never change, such as the night sky and the beam of the projector. Each is rendered at the size
/// at which it is shown, and then cached.
/// </summary>
internal static class CinemaImages
{
    /// <summary>The colours of the light on the screen of the cinema, from its centre to its edge, after the end of a film.</summary>
    public static readonly SKColor[] LampLight = [SKColor.Parse("FFD9A0").WithShare(0.22f), SKColor.Parse("FFD9A0").WithShare(0)];

    private const float Corner = 34;
    private const float Softness = 34;
    private const float SheetTop = 330;

    private static readonly SKRect Screen = SKRect.Create(1080, 1920);
    private static readonly SKRect Film = SKRect.Create(90, 434, 900, 810);
    private static readonly SKRect Light = SKRect.Create(60, 1084, 960, 546);

    /// <summary>The night over the town, with the cloth on which the film is shown.</summary>
    public static Sprite Night(ResourceStore resources, bool isBright) => Paint("cinema night", Screen, isOpaque: true, canvas =>
    {
        SKColor[] dusk = [SKColor.Parse("2A1D1E"), SKColor.Parse("1A1214"), SKColor.Parse("100B0D")];
        using (SKPaint sky = Ink.Brush(Ink.Down(0, Screen.Height, dusk))) canvas.DrawRect(Screen, sky);
        Draw(canvas, resources, "films/night", 0);

        SKColor light = SKColor.Parse("FFB970");
        canvas.Shine(Film.MidX, Film.MidY, 900, SKColor.Parse("FFCF8A").WithShare(0.2f), light.WithShare(0.07f), light.WithShare(0));

        using (SKColorFilter dark =
            SKColorFilter.CreateColorMatrix([0.36f, 0, 0, 0, 0, 0, 0.275f, 0, 0, 0, 0, 0, 0.215f, 0, 0, 0, 0, 0, 1, 0])!)
        using (var cloth = new SKPaint { ColorFilter = dark })
            Draw(canvas, resources, "films/sheet", SheetTop, cloth);

        if (isBright) canvas.Shine(Film.MidX, Film.MidY, 1000, LampLight);
        PaintHalo(canvas);
    });

    /// <summary>
    /// The shadows in the folds of the cloth. They are drawn over the film, so that it seems to be projected onto the cloth.
    /// </summary>
    /// <remarks>Multiplying the film by the cloth looks the same, but takes at least ten times as long in each frame.</remarks>
    public static Sprite Folds(ResourceStore resources) => Paint("folds", Film, isOpaque: false, canvas =>
    {
        using var edge = new SKRoundRect(Film, Corner);
        canvas.ClipRoundRect(edge, antialias: true);
        using SKColorFilter shadows = SKColorFilter.CreateColorMatrix([0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, -1, 0, 0, 0, 1])!;
        using var cloth = new SKPaint { ColorFilter = shadows };
        Draw(canvas, resources, "films/sheet", SheetTop, cloth);
    });

    /// <summary>The beam of light from the projector to the lower corners of the film.</summary>
    public static Sprite Beam() => Paint("beam", Light, isOpaque: false, canvas =>
    {
        float top = Film.Bottom - 130;
        using var corners = new SKPathBuilder();
        corners.AddPoly(
            [
                new(516, 1600), new(564, 1600), new(Film.Right, Film.Bottom), new(Film.Right, top), new(Film.Left, top),
                new(Film.Left, Film.Bottom),
            ],
            close: true);
        using SKPath cone = corners.Detach();
        using SKMaskFilter soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10);
        using SKPaint light = Ink.Brush(Ink.Down(
            top, 1600,
            SKColor.Parse("FFB866").WithShare(0), SKColor.Parse("FFB866").WithShare(0.12f), SKColor.Parse("FFC27A").WithShare(0.24f),
            SKColor.Parse("FFE2B4").WithShare(0.7f)));
        light.MaskFilter = soft;
        canvas.DrawPath(cone, light);
    });

    private static void PaintHalo(SKCanvas canvas)
    {
        using var edge = new SKRoundRect(Film, Corner);
        canvas.Save();
        canvas.ClipRoundRect(edge, SKClipOperation.Difference, antialias: true);
        using SKMaskFilter soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Softness);
        using SKPaint glow = Ink.Brush(SKColor.Parse("FFC888").WithShare(0.55f));
        glow.MaskFilter = soft;
        canvas.DrawRoundRect(edge, glow);
        canvas.Restore();
    }

    /// <summary>
    /// Creates an image of one area of the screen. <paramref name="paint"/> draws in the coordinates of the whole screen.
    /// </summary>
    private static Sprite Paint(string name, SKRect area, bool isOpaque, Action<SKCanvas> paint) =>
        Sprite.FromPainter(name, new Vector2(area.Width, area.Height), (canvas, box) =>
        {
            canvas.Save();
            canvas.Translate(box.Left, box.Top);
            canvas.Scale(box.Width / area.Width, box.Height / area.Height);
            canvas.Translate(-area.Left, -area.Top);
            paint(canvas);
            canvas.Restore();
        }, isOpaque);

    private static void Draw(SKCanvas canvas, ResourceStore resources, string path, float top, SKPaint? paint = null)
    {
        using SKImage image = resources.Decode(path);
        canvas.DrawImage(image, 0, top, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), paint);
    }
}
