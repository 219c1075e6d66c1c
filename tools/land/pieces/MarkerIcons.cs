using System.Text.Json;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Cinderlot.Land;

/// <summary>Draws bone-coloured icons and letters on the markers. They come from packages that the build of the engine downloads.</summary>
internal static partial class MarkerIcons
{
    private static readonly SKColor[] Bone = [new(0xFA, 0xEE, 0xD6), new(0xC4, 0xA0, 0x70)];

    private static readonly Lazy<JsonElement> Icons =
        new(() => JsonDocument.Parse(File.ReadAllBytes(Find("icons.json"))).RootElement.GetProperty("icons"));

    public static void DrawIcon(SKCanvas canvas, string name, float y, float size)
    {
        string body = Icons.Value.GetProperty(name).GetProperty("body").GetString()!;
        using SKPath icon = SKPath.ParseSvgPathData(PathData().Match(body).Groups[1].Value);
        Draw(canvas, icon, y, size, 512);
    }

    public static void DrawLetter(SKCanvas canvas, string letter, float y)
    {
        const float grid = 64;
        using var face = SKTypeface.FromFile(Find("RussoOne_400Regular.ttf"));
        using var font = new SKFont(face, 58);
        using SKPath text = font.GetTextPath(letter, SKPoint.Empty);
        using var middle = new SKPathBuilder();
        middle.AddPath(text, grid / 2 - text.Bounds.MidX, grid / 2 - text.Bounds.MidY);
        using SKPath shape = middle.Detach();
        Draw(canvas, shape, y, grid, grid);
    }

    /// <summary>Draws a shape that is defined on a square grid, with a hard shadow below it.</summary>
    private static void Draw(SKCanvas canvas, SKPath shape, float y, float size, float grid)
    {
        canvas.Save();
        canvas.Translate(-size / 2, y - size / 2);
        canvas.Scale(size / grid);
        using var paint = new SKPaint { IsAntialias = true, Color = new SKColor(0, 0, 0, 140) };
        canvas.Translate(grid * .027f, grid * .045f);
        canvas.DrawPath(shape, paint);
        canvas.Translate(-grid * .027f, -grid * .045f);

        paint.Color = SKColors.White;
        paint.Shader = SKShader.CreateLinearGradient(new(0, 0), new(0, grid), Bone, SKShaderTileMode.Clamp);
        canvas.DrawPath(shape, paint);
        canvas.Restore();
    }

    private static string Find(string file)
    {
        string path = Path.Combine(AppContext.BaseDirectory, "packages", file);
        return File.Exists(path) ? path : throw new FileNotFoundException($"{file} is missing. Install npm and build the project again.");
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex PathData();
}
