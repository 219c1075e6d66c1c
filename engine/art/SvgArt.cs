using SkiaSharp;
using Svg.Skia;

namespace Cinderlot.Engine.Drawing;

/// <summary>Loads SVG images.</summary>
internal static class SvgArt
{
    public static SKPicture Parse(string markup)
    {
        // The SVG reader disposes its picture together with itself, so this creates an independent recording.
        using var svg = new SKSvg();
        SKPicture picture = svg.FromSvg(markup) ?? throw new InvalidDataException("The SVG contains no image");
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(picture.CullRect).DrawPicture(picture);
        return recorder.EndRecording();
    }

    public static Sprite Load(string name, string file)
    {
        SKPicture picture = Parse(File.ReadAllText(file));
        SKRect page = picture.CullRect;
        return Sprite.FromPainter(name, new(page.Width, page.Height), (canvas, box) =>
            canvas.DrawPicture(
                picture, SKMatrix.CreateScaleTranslation(box.Width / page.Width, box.Height / page.Height, box.Left, box.Top)));
    }
}
