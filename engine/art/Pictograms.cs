using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using System.Text.RegularExpressions;
using Cinderlot.Engine.Drawing;
using SkiaSharp;

namespace Cinderlot.Engine.Art;

/// <summary>
/// A shape on a grid of 512 by 512 units. Medical symbols can have a hole in the shape of a cross. <c>Cross</c> is a rectangle around it.
/// </summary>
internal sealed record Pictogram(SKPath Outline, SKRect? Cross);

/// <summary>Reads pictograms from the icon set that the build has downloaded.</summary>
internal sealed partial class Pictograms(string file)
{
    private static readonly Dictionary<string, SKRect?> Crosses = new()
    {
        ["medical-pack"] = new SKRect(100, 100, 412, 412),
        ["first-aid-kit"] = new SKRect(155, 250, 357, 454),
    };

    // Contains only the position of each icon in the file, because all icons need six megabytes, and the game shows only few of them.
    private readonly Lazy<Dictionary<string, (long Start, int Length)>> icons =
        new(() => FindIcons(File.ReadAllBytes(file)), LazyThreadSafetyMode.PublicationOnly);

    public bool AreInstalled { get; } = File.Exists(file);

    public void Read()
    {
        if (AreInstalled) _ = icons.Value;
    }

    public Pictogram? Find(string name)
    {
        if (!icons.Value.TryGetValue(name, out (long Start, int Length) place)) return null;

        byte[] icon = new byte[place.Length];
        using FileStream all = File.OpenRead(file);
        all.Position = place.Start;
        all.ReadExactly(icon);
        using JsonDocument json = JsonDocument.Parse(icon);
        using var outline = new SKPathBuilder();
        foreach (Match data in PathData().Matches(json.RootElement.GetProperty("body").GetString()!))
        {
            using SKPath part = SKPath.ParseSvgPathData(data.Groups[1].Value);
            outline.AddPath(part);
        }

        return new(outline.Detach(), Crosses.GetValueOrDefault(name));
    }

    private static Dictionary<string, (long Start, int Length)> FindIcons(ReadOnlySpan<byte> json)
    {
        Dictionary<string, (long Start, int Length)> icons = [];
        var reader = new Utf8JsonReader(json);
        reader.Read();
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            bool holdsIcons = reader.ValueTextEquals("icons");
            reader.Read();
            if (!holdsIcons) reader.Skip();
            else while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName) AddIcon(ref reader);
        }

        return icons;

        void AddIcon(ref Utf8JsonReader reader)
        {
            string name = reader.GetString()!;
            reader.Read();
            long start = reader.TokenStartIndex;
            reader.Skip();
            icons[name] = (start, (int)(reader.BytesConsumed - start));
        }
    }

    [GeneratedRegex(" d=\"([^\"]+)\"")]
    private static partial Regex PathData();
}

/// <summary>A pictogram with a vertical gradient, which is bone-coloured by default. It can have a hard shadow or a dark outline.</summary>
internal sealed class PictogramSprite : Sprite
{
    private const float Grid = 512;

    private static readonly Color Ink = Color.Parse("#120D0A");
    private static readonly Color[] Bone = [Color.Parse("#FAEED6"), Color.Parse("#C4A070")];

    private readonly ConcurrentDictionary<Color, Sprite> recoloured = new();
    private readonly Pictogram shape;
    private readonly Color[] fill;
    private readonly bool hasShadow;
    private readonly float rim;

    /// <param name="rim">The width of a dark outline around the shape, on its grid of 512 units.</param>
    public PictogramSprite(string name, Pictogram shape, Color[] fill, bool hasShadow, float rim = 0) : base(name)
    {
        this.shape = shape;
        this.fill = fill;
        this.hasShadow = hasShadow;
        this.rim = rim;
        Bleed = Math.Max(Grid / 16, rim);
        PixelsPerUnit = Grid;
    }

    public override Vector2 Size => new(Grid);

    public override Sprite Recoloured(Color color) =>
        recoloured.GetOrAdd(color, _ => new PictogramSprite(Name, shape, [Color.Lerp(color, Color.White, 0.35f), color], hasShadow, rim));

    internal override void Paint(SKCanvas canvas, SKRect box)
    {
        float scale = Math.Min(box.Width, box.Height) / Grid;
        using var brush = new SKPaint { IsAntialias = true };
        canvas.Save();
        canvas.Translate(box.MidX - Grid * scale / 2, box.MidY - Grid * scale / 2);
        canvas.Scale(scale);

        // The cross is green, because a red cross is a protected emblem.
        brush.Color = new SKColor(0x4E, 0x8A, 0x3A);
        if (fill is [] && shape.Cross is { } cross) canvas.DrawRect(cross, brush);

        if (rim > 0)
        {
            brush.Color = Ink.ToSkia();
            brush.IsStroke = true;
            brush.StrokeWidth = rim * 2;
            brush.StrokeJoin = SKStrokeJoin.Round;
            canvas.DrawPath(shape.Outline, brush);
            brush.IsStroke = false;
        }
        else if (hasShadow)
        {
            var offset = new SKPoint(Math.Max(14, 1 / scale), Math.Max(18, 1.6f / scale));
            brush.Color = Color.Black.WithAlpha(0.55f).ToSkia();
            canvas.Save();
            canvas.Translate(offset);
            canvas.DrawPath(shape.Outline, brush);
            canvas.Restore();
        }

        Color[] colors = fill is [] ? Bone : fill;
        using SKShader downwards =
            SKShader.CreateLinearGradient(default, new(0, Grid), [colors[0].ToSkia(), colors[^1].ToSkia()], SKShaderTileMode.Clamp);
        brush.Color = SKColors.White;
        brush.Shader = downwards;
        canvas.DrawPath(shape.Outline, brush);
        canvas.Restore();
    }
}
