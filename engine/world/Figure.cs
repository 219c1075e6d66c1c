using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>
/// A figure with joints. It is an SVG page whose groups rotate about their pivots. The groups are listed from back to front.
/// </summary>
public sealed class Figure
{
    /// <summary>The point of the figure's SVG page that is on the ground.</summary>
    public static readonly Vector2 Feet = new(320, 1140);

    private const float ShadeSlant = -0.72f;
    private const float ShadeFlatness = 0.17f;

    private static readonly Vector2 Page = new(640, 1200);
    private static readonly SKColor ShadeColor = new(0x2A, 0x15, 0x12);

    /// <summary>
    /// The area that the shadow of a figure can cover, measured from the feet. It is large enough for a figure that fills its whole page.
    /// </summary>
    private static readonly SKRect ShadeBox = new(-380, -212, 1160, 28);

    // The shapes are loaded only when they are needed, because many figures are in windows that the player does not open.
    private readonly Lazy<SKPicture?[]> shapes;

    internal Figure(string name, string file, PoseLibrary poses)
    {
        using FileStream text = File.OpenRead(file);
        XElement page = XDocument.Load(text).Root!;
        Name = name;
        Poses = poses;
        Kind = (string?)page.Attribute("data-kind") ?? throw new InvalidDataException($"{file} is not a figure, because its data-kind is missing");
        Attack = (string?)page.Attribute("data-attack") ?? "strike";
        FacesLeft = poses.FacesLeft(Path.GetFileName(file));

        float[] face = Numbers(page.Attribute("data-face")!);
        Face = SKRect.Create(face[0] - face[2] / 2, face[1] - face[2] / 2, face[2], face[2]);

        List<XElement> groups = [.. page.Elements(page.Name.Namespace + "g")];
        shapes = new(() => [.. groups.AsParallel().AsOrdered().Select((group, index) => Bones![index].Read(page, group))]);
        Bones = [.. groups.Select((group, index) => new Bone(page.Name.Namespace, group, groups, shapes, index))];
    }

    public string Name { get; }

    /// <summary>The kind of figure, which determines its poses: human, giant, beast, biped, flyer or machine.</summary>
    public string Kind { get; }

    /// <summary>The name of the movement with which the figure attacks.</summary>
    public string Attack { get; }

    public bool FacesLeft { get; }

    internal float Height => Feet.Y - Bones.Where(bone => !bone.IsShadow && !bone.Box.IsEmpty).Min(bone => bone.Box.Top);
    internal SKRect Face { get; }
    internal Bone[] Bones { get; }
    internal PoseLibrary Poses { get; }

    /// <summary>
    /// Returns the angle of a joint in a pose, for use with <see cref="Paint(SKCanvas, Func{string, float}, float, SKColorFilter)"/>.
    /// </summary>
    public float Angle(string pose, string joint) => Poses.Angle(Kind, pose, joint);

    /// <summary>Paints the figure without its shadow, with the given angles of its joints.</summary>
    /// <param name="canvas">A canvas that uses the units of the page.</param>
    /// <param name="degrees">Returns the angle of each joint, clockwise for a figure that faces right.</param>
    /// <param name="scale">The number of pixels per unit.</param>
    /// <param name="tone">Changes the colours. Use only a few different filters, because the result for each one is cached.</param>
    public void Paint(SKCanvas canvas, Func<string, float> degrees, float scale, SKColorFilter? tone = null)
    {
        var motion = new FigureMotion(this);
        motion.Turn(degrees);
        for (int i = 0; i < Bones.Length; i++)
        {
            if (Bones[i].IsShadow || Bones[i].Box.IsEmpty) continue;

            canvas.Save();
            canvas.Concat(motion.MatrixOf(i).ToSkia());
            canvas.DrawImage(Bones[i].Baked(scale, tone), Bones[i].Box, Painter.Smooth);
            canvas.Restore();
        }
    }

    /// <summary>Frees the bitmaps, which use several megabytes, if the figure has not been painted for the given time.</summary>
    internal void FreeBitmaps(TimeSpan unseen)
    {
        if (Bones.All(bone => Stopwatch.GetElapsedTime(bone.LastPainted) >= unseen)) Array.ForEach(Bones, bone => bone.FreeBitmaps());
    }

    /// <summary>The position of a joint on the page, or null if the figure has no joint with this name.</summary>
    internal Vector2? Joint(string id) => Array.Find(Bones, bone => bone.Id == id)?.Pivot;

    /// <summary>Returns a still image of the face or of the whole page.</summary>
    /// <param name="whole">Whether the image shows the whole page instead of the face.</param>
    /// <param name="wide">The width of the visible part of the page as a multiple of the face's width.</param>
    /// <param name="above">The share of the added height that is above the face. The rest is below it.</param>
    /// <param name="pose">The pose of the figure.</param>
    public Sprite Still(bool whole = false, float wide = 1, float above = 0.15f, string pose = "idle") =>
        new PaintedSprite(Name, whole ? Page : new(Face.Width), (canvas, box) =>
        {
            float gain = Face.Width * (wide - 1);
            SKRect shown = whole
                ? SKRect.Create(Page.X, Page.Y)
                : new(Face.Left - gain / 2, Face.Top - gain * above, Face.Right + gain / 2, Face.Bottom + gain * (1 - above));
            canvas.Save();
            canvas.ClipRect(box);
            canvas.Translate(box.MidX, box.MidY);
            canvas.Scale(Math.Min(box.Width / shown.Width, box.Height / shown.Height));
            canvas.Translate(-shown.MidX, -shown.MidY);
            Paint(canvas, pose, withShadow: true);
            canvas.Restore();
        })
        {
            Shapes = shapes,
        };

    /// <summary>Returns an image of the shadow on the ground. The sun is low on the left, so the shadow falls to the right.</summary>
    public Sprite Shade(string pose = "idle") => new PaintedSprite(Name + " shade", new(ShadeBox.Width, ShadeBox.Height), (canvas, box) =>
    {
        float scale = box.Width / ShadeBox.Width;
        using SKColorFilter dark = SKColorFilter.CreateBlendMode(ShadeColor, SKBlendMode.SrcIn);
        using SKImageFilter soft = SKImageFilter.CreateBlur(10 * scale, 4 * scale);
        using var layer = new SKPaint { ColorFilter = dark, ImageFilter = soft };
        canvas.SaveLayer(layer);
        canvas.Translate(box.Left, box.Top);
        canvas.Scale(scale);
        canvas.Translate(-ShadeBox.Left, -ShadeBox.Top);
        canvas.Concat(new SKMatrix(1, ShadeSlant, 0, 0, ShadeFlatness, 0, 0, 0, 1));
        canvas.Translate(-Feet.X, -Feet.Y);
        Paint(canvas, pose, withShadow: false);
        canvas.Restore();
    })
    {
        Shapes = shapes,
    };

    private void Paint(SKCanvas canvas, string pose, bool withShadow)
    {
        var motion = new FigureMotion(this);
        motion.SetPose(pose);
        for (int i = 0; i < Bones.Length; i++)
        {
            if (Bones[i].IsShadow && !withShadow) continue;

            canvas.Save();
            canvas.Concat(motion.MatrixOf(i).ToSkia());
            Bones[i].Paint(canvas);
            canvas.Restore();
        }
    }

    private static float[] Numbers(XAttribute list) =>
        [.. list.Value.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];

    /// <summary>A group of shapes on the figure's SVG page, which moves as one part.</summary>
    internal sealed class Bone
    {
        // At least half the width of the widest outline, because the bounds of a path do not include it.
        private const float Contour = 12;

        private readonly ConcurrentDictionary<(float Scale, SKColorFilter? Tone), SKImage> baked = new();
        private readonly Lazy<SKPicture?[]> pictures;
        private readonly int index;
        private SKImage[] replaced = [];

        public Bone(XNamespace svg, XElement group, List<XElement> groups, Lazy<SKPicture?[]> pictures, int index)
        {
            this.pictures = pictures;
            this.index = index;
            float[] pivot = Numbers(group.Attribute("data-pivot")!);
            Id = group.Attribute("id")!.Value;
            Pivot = new(pivot[0], pivot[1]);
            Parent = groups.FindIndex(other => (string?)other.Attribute("id") == (string?)group.Attribute("data-parent"));
            foreach (XElement shape in group.Descendants(svg + "path"))
            {
                using SKPath path = SKPath.ParseSvgPathData(shape.Attribute("d")!.Value);
                SKRect bounds = SKRect.Inflate(path.Bounds, Contour, Contour);
                Box = Box.IsEmpty ? bounds : SKRect.Union(Box, bounds);
            }
        }

        public string Id { get; }
        public Vector2 Pivot { get; }
        public int Parent { get; }
        public SKRect Box { get; }
        public bool IsShadow => Id == "shadow";
        public long LastPainted { get; private set; }
        private SKPicture Picture => pictures.Value[index]!;

        public void Paint(SKCanvas canvas)
        {
            if (!Box.IsEmpty) canvas.DrawPicture(Picture, Box.Left, Box.Top);
        }

        /// <summary>
        /// Loads the shapes of the group. Their origin is the corner of its box. Returns null if the group has no shapes.
        /// </summary>
        public SKPicture? Read(XElement page, XElement group)
        {
            if (Box.IsEmpty) return null;

            // Loads only the colours that the group uses, because loading the whole palette for every group would take as long as loading
            // the shapes.
            string shapes = group.ToString(SaveOptions.DisableFormatting);
            IEnumerable<XElement>? colours = page.Element(page.Name.Namespace + "defs")?.Elements()
                .Where(colour => shapes.Contains($"(#{(string?)colour.Attribute("id")})", StringComparison.Ordinal));
            var alone = new XElement(
                page.Name,
                new XAttribute("viewBox", FormattableString.Invariant($"{Box.Left} {Box.Top} {Box.Width} {Box.Height}")),
                new XAttribute("width", Box.Width),
                new XAttribute("height", Box.Height),
                colours,
                group);
            return SvgArt.Parse(alone.ToString(SaveOptions.DisableFormatting));
        }

        /// <summary>
        /// Returns the group as a bitmap that fills its box. Rotating a bitmap is faster than painting the paths.
        /// </summary>
        public SKImage Baked(float scale, SKColorFilter? tone = null)
        {
            LastPainted = Stopwatch.GetTimestamp();
            return baked.GetOrAdd((scale, tone), _ =>
            {
                var size = new SKSizeI((int)MathF.Ceiling(Box.Width * scale), (int)MathF.Ceiling(Box.Height * scale));
                using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height, SKColorType.Bgra8888, SKAlphaType.Premul));
                surface.Canvas.Scale(size.Width / Box.Width, size.Height / Box.Height);
                using var brush = new SKPaint { ColorFilter = tone };
                surface.Canvas.DrawPicture(Picture, brush);
                return surface.Snapshot();
            });
        }

        /// <summary>
        /// Removes the bitmaps from the cache. Their memory is freed when this method is called again, because they may still be in use.
        /// </summary>
        public void FreeBitmaps()
        {
            SKImage[] leaving = [.. baked.Values];
            baked.Clear();
            Array.ForEach(Interlocked.Exchange(ref replaced, leaving), image => image.Dispose());
        }
    }
}
