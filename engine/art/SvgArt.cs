using SkiaSharp;
using Svg.Skia;

namespace Cinderlot.Engine.Drawing;

/// <summary>Reads vector pictures.</summary>
internal static class SvgArt
{
    public static SKPicture Parse(string markup)
    {
        // The reader owns its picture and ends it with itself; a recording of it stands alone.
        using var svg = new SKSvg();
        SKPicture picture = svg.FromSvg(markup) ?? throw new InvalidDataException("The SVG holds no picture");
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
