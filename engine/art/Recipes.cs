using System.Numerics;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Layouts;
using SkiaSharp;

namespace Cinderlot.Engine.Art;

/// <summary>Creates the image that a catalogue entry describes.</summary>
internal sealed class Recipes(ArtLibrary art, StyleSheet styles, Pictograms pictograms)
{
    /// <summary>The image for missing art: a crossed box that developers notice, but that does not disturb players.</summary>
    public static Sprite Placeholder { get; } = Sprite.FromPainter("placeholder", new(128), (canvas, box) =>
    {
        float side = Math.Min(box.Width, box.Height);
        SKRect inner = SKRect.Inflate(box, -side * 0.1f, -side * 0.1f);
        using var pen = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = side * 0.05f, Color = new(0xA7, 0x9B, 0x81) };
        canvas.DrawRoundRect(inner, side * 0.1f, side * 0.1f, pen);
        inner.Inflate(-side * 0.2f, -side * 0.2f);
        canvas.DrawLine(inner.Left, inner.Top, inner.Right, inner.Bottom, pen);
        canvas.DrawLine(inner.Left, inner.Bottom, inner.Right, inner.Top, pen);
    });

    /// <summary>
    /// Creates the image. Returns null if a part of the image does not exist. This can happen because the pattern of an entry also
    /// matches paths without art.
    /// </summary>
    public Sprite? Make(string path, Element entry) => entry.Name switch
    {
        "Picture" => Picture(path, entry),
        "Pictogram" => Pictogram(path, entry),
        "Plate" => new Plate(entry, styles).ToSprite(path),
        "Portrait" => Portrait(entry),
        "Layers" => Layers(path, entry),
        "Rim" => Rim(path, entry),
        "Glow" => Glow(path, entry),
        _ => throw entry.Place.Error($"a catalogue cannot contain <{entry.Name}>"),
    };

    private Sprite? Picture(string path, Element entry)
    {
        entry.Allow("path", "file", "bleed", "margins", "opaque", "soft", "solid", "pixelsPerUnit", "share", "kept");
        if (art.FileOf(entry.Find("file")?.Value ?? path) is not { } file || ArtLibrary.IsText(file)) return null;
        if (Path.GetExtension(file) == ".svg") return SvgArt.Load(path, file);
        if (!entry.Flag("kept", otherwise: true)) return BitmapSprite.CreateUncached(path, file);

        bool opaque = entry.Flag("opaque");
        return new BitmapSprite(path, () => BitmapSprite.Decode(file, opaque), () => BitmapSprite.Measure(file))
        {
            Bleed = entry.Number("bleed"),
            Margins = entry.Find("margins")?.Read(ValueParser.Sides) ?? default,
            PixelsPerUnit = entry.Number("pixelsPerUnit", 100),
            IsOpaque = opaque,
            IsSoft = entry.Flag("soft"),
            SolidFrom = entry.Find("solid") is null ? null : entry.Number("solid"),
        };
    }

    private Sprite? Pictogram(string path, Element entry)
    {
        entry.Allow("path", "icon", "fill", "shadow", "rim", "share");
        if (!pictograms.AreInstalled) return Placeholder;
        if (pictograms.Find(entry.Require("icon").Value) is not { } shape) return null;

        Color[] fill = entry.Find("fill")?.Read(text => Array.ConvertAll(ValueParser.Items(text), styles.Color)) ?? [];
        return new PictogramSprite(path, shape, fill, entry.Flag("shadow", otherwise: true), entry.Number("rim"));
    }

    private Sprite? Portrait(Element entry)
    {
        entry.Allow("path", "figure", "whole", "wide", "above", "pose", "shade", "share");
        Figure? figure = art.Figure(entry.Require("figure").Value);
        string pose = entry.Find("pose")?.Value ?? "idle";
        return entry.Flag("shade")
            ? figure?.Shade(pose)
            : figure?.Still(entry.Flag("whole"), entry.Number("wide", 1), entry.Number("above", 0.15f), pose);
    }

    /// <summary>
    /// Creates an image from the entry's children, which are painted over each other and can have different sizes. For example, a badge can
    /// consist of a plate below a pictogram.
    /// </summary>
    private Sprite? Layers(string path, Element entry)
    {
        entry.Allow("path", "size", "bleed", "share");
        List<(Sprite? Sprite, float Share)> layers = entry.Children.ConvertAll(layer =>
            (layer.Name == "Alias" ? art.Sprite(layer.Require("to").Value) : Make(path, layer), layer.Number("share", 1)));
        if (layers.Exists(layer => layer.Sprite is null)) return null;

        var size = new Vector2(entry.Find("size")?.Read(text => ValueParser.Numbers(text, 2)) ?? [128, 128]);
        return new PaintedSprite(path, size, (canvas, box) =>
        {
            foreach ((Sprite? sprite, float share) in layers)
                sprite!.Paint(canvas, SKRect.Inflate(box, box.Width * (share - 1) / 2, box.Height * (share - 1) / 2));
        })
        {
            Bleed = entry.Number("bleed"),
        };
    }

    /// <summary>
    /// Creates a soft light in the shape of another image. It consists of several layers, from wide to narrow, whose widths are fractions
    /// of the image's width.
    /// </summary>
    private Sprite? Glow(string path, Element entry)
    {
        entry.Allow("path", "around", "colors", "widths");
        if (art.Sprite(entry.Require("around").Value) is not { } body) return null;

        Color[] colors = entry.Require("colors").Read(text => Array.ConvertAll(ValueParser.Items(text), styles.Color));
        float[] widths = entry.Require("widths").Read(text => ValueParser.Numbers(text, colors.Length));
        return new PaintedSprite(path, body.Size, (canvas, box) =>
        {
            foreach ((Color color, float width) in colors.Zip(widths))
            {
                using SKColorFilter ink = SKColorFilter.CreateBlendMode(color.ToSkia(), SKBlendMode.SrcIn);
                using SKImageFilter blur = SKImageFilter.CreateBlur(width * box.Width, width * box.Width);
                using var light = new SKPaint { ColorFilter = ink, ImageFilter = blur };
                canvas.SaveLayer(light);
                body.Paint(canvas, box);
                canvas.Restore();
            }
        })
        {
            Bleed = body.Size.X * widths.Max() * 3,
        };
    }

    /// <summary>Creates a white outline with a glow around another image. The area of that image itself stays transparent.</summary>
    private Sprite? Rim(string path, Element entry)
    {
        entry.Allow("path", "around");
        if (art.Sprite(entry.Require("around").Value) is not { } body) return null;

        return new PaintedSprite(path, body.Size, (canvas, box) =>
        {
            using var white = SKColorFilter.CreateBlendMode(SKColors.White, SKBlendMode.SrcIn);
            using var blur = SKImageFilter.CreateBlur(7, 7);
            using var glow = new SKPaint { ImageFilter = blur, Color = SKColors.White.WithAlpha(200) };
            using var eraser = new SKPaint { BlendMode = SKBlendMode.DstOut };
            using var line = new SKPaint { ColorFilter = white };

            PaintThrough(line, () =>
            {
                PaintThrough(glow, () => PaintGrown(by: 6));
                PaintGrown(by: 4);
            });
            PaintThrough(eraser, () => body.Paint(canvas, box));

            // Paints shifted copies in a circle, because Skia's own dilate filter would freeze the game for a second.
            void PaintGrown(float by)
            {
                const int Copies = 12;
                for (int copy = 0; copy < Copies; copy++)
                {
                    (float sin, float cos) = MathF.SinCos(MathF.Tau * copy / Copies);
                    body.Paint(canvas, SKRect.Create(box.Location + new SKPoint(MathF.Round(by * cos), MathF.Round(by * sin)), box.Size));
                }
            }

            void PaintThrough(SKPaint paint, Action content)
            {
                canvas.SaveLayer(paint);
                content();
                canvas.Restore();
            }
        })
        {
            Bleed = 24,
        };
    }
}
