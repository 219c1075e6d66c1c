using System.Numerics;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Drawing;

/// <summary>Shows a figure with its feet at the origin. It breathes automatically and plays movements by name.</summary>
public sealed class FigureRenderer : Renderer, IAnimated
{
    // The time in seconds between two images of a breathing or talking figure. Breathing moves the figure by only a pixel in several
    // frames, so this low rate is sufficient. While the fighters in a battle only breathe, it saves more than half of the painting time.
    private const float CalmFrame = 1 / 20f;
    private const float OutlineWidth = 9;
    private const int OutlineCopies = 8;

    private static readonly SKColorFilter OutlineFilter = SKColorFilter.CreateBlendMode(new SKColor(0xFF, 0xEB, 0xB4), SKBlendMode.SrcIn)!;

    private FigureMotion? motion;
    private float unshownSeconds;

    public Figure? Figure
    {
        get;
        set
        {
            if (!SetAndRepaint(ref field, value)) return;
            motion = value is null ? null : new FigureMotion(value);
            Play("idle");
        }
    }

    /// <summary>The units of the figure's page per local unit. With the default value, a person is about two units tall.</summary>
    public float PixelsPerUnit { get; set => SetAndRepaint(ref field, value); } = 500;

    /// <summary>
    /// The materials that define how the body, outline and shadow are painted. If the list is empty, the figure has a normal body and
    /// shadow, but no outline.
    /// </summary>
    [SetByCode]
    public IReadOnlyList<Material> Materials
    {
        get;
        set => SetAndRepaint(ref field, [.. value]);
    } = [];

    /// <summary>
    /// The name of the current movement, such as idle, hit, dead or strike. Setting it starts the movement from the beginning.
    /// "attack" starts the figure's own attack.
    /// </summary>
    [SetByCode]
    public string Movement
    {
        get => motion?.Move?.Name ?? "";
        set => Play(value);
    }

    /// <summary>The square around the face while the figure is idle, in local coordinates.</summary>
    public Rect FaceBox => Figure is null
        ? default
        : new(new Vector2(Figure.Face.Left - Figure.Feet.X, Figure.Feet.Y - Figure.Face.Bottom) / PixelsPerUnit,
            new(Figure.Face.Width / PixelsPerUnit));

    /// <summary>The height of the idle figure above its feet, in local units.</summary>
    public float Height => (Figure?.Height ?? 0) / PixelsPerUnit;

    /// <summary>
    /// Returns the position of a joint while the figure is idle, in local coordinates, or null if there is no joint with this name.
    /// </summary>
    public Vector2? PlaceOf(string joint) =>
        Figure?.Joint(joint) is { } pivot ? new Vector2(pivot.X - Figure.Feet.X, Figure.Feet.Y - pivot.Y) / PixelsPerUnit : null;

    /// <summary>
    /// Returns the bounds of a limb in the current pose, in local coordinates, or null if there is no limb with this name.
    /// </summary>
    public Rect? BoxOf(string joint)
    {
        int bone = Array.FindIndex(Figure?.Bones ?? [], bone => bone.Id == joint && !bone.Box.IsEmpty);
        if (bone < 0) return null;

        SKRect box = (motion!.MatrixOf(bone) * PageToLocal).Map(Figure!.Bones[bone].Box);
        return new(box.Left, -box.Bottom, box.Width, box.Height);
    }

    protected internal override SKRect PaintBounds
    {
        get
        {
            SKRect all = default;
            for (int i = 0; i < Figure?.Bones.Length; i++)
            {
                if (Figure.Bones[i].Box.IsEmpty) continue;
                SKRect box = (motion!.MatrixOf(i) * PageToLocal).Map(SKRect.Inflate(Figure.Bones[i].Box, OutlineWidth, OutlineWidth));
                all = all.IsEmpty ? box : SKRect.Union(all, box);
            }

            return all;
        }
    }

    internal override int Stamp
    {
        get
        {
            int stamp = base.Stamp;
            for (int i = 0; i < Materials.Count; i++) stamp = HashCode.Combine(stamp, Materials[i].Version);
            return stamp;
        }
    }

    private Matrix3x2 PageToLocal => Matrix3x2.CreateTranslation(-Figure.Feet) * Matrix3x2.CreateScale(1 / PixelsPerUnit);

    public void Play(string movement) => motion?.Play(movement);

    void IAnimated.Animate(FrameClock clock)
    {
        // Hidden figures do not breathe. Their time is not counted either, so that a figure that was hidden for a week does not have to
        // make up for that time when it is shown.
        bool isCalm = motion?.Move is { End: MoveEnd.Loop };
        if (isCalm && !Canvas.Shows(Transform)) return;

        unshownSeconds += clock.Delta;
        if (isCalm && unshownSeconds < CalmFrame) return;
        if (motion?.Advance(unshownSeconds) == true) Repaint();
        unshownSeconds = 0;
    }

    protected internal override void Paint(Painter painter)
    {
        Material? body = Pass(Shader.FigureBody);
        if (body?.HasKeyword("_CROP_ON") == true) painter.Canvas.ClipRect(CropBox(body.GetVector("_crop_rect")));

        Color tint = painter.Tint * (body?.GetColor("_tint_color") ?? Color.White);
        float alpha = tint.A * (body?.HasKeyword("_DISSOLVE_ON") == true ? Math.Clamp(1 - body.GetFloat("_dissolve_progress"), 0, 1) : 1);
        if (Materials.Count == 0 || Pass(Shader.FigureShadow) is not null)
            PaintBones(painter, painter.PictureBrush(Color.White.WithAlpha(alpha * motion!.Standing)), shadow: true);

        if (Pass(Shader.FigureOutline)?.GetFloat("_CHAR_OUTLINE_ANIM") is > 0 and float glow) PaintOutline(painter, glow * alpha);

        // A translucent figure is painted as one layer. Otherwise, its limbs would be visible through each other.
        if (alpha < 1) painter.Canvas.SaveLayer(PaintBounds, painter.Brush(Color.White.WithAlpha(alpha)));
        SKPaint brush = painter.PictureBrush(tint.WithAlpha(1));
        if (body?.HasKeyword("_GREY_ON") == true) brush.ColorFilter = Shader.GreyFilter;
        PaintBones(painter, brush, shadow: false);
    }

    private Material? Pass(Shader shader) => Materials.FirstOrDefault(material => material.Shader == shader);

    /// <summary>
    /// Converts a crop area to painting coordinates. The crop area consists of its centre and its size in world coordinates.
    /// </summary>
    private SKRect CropBox(Vector4 crop)
    {
        Vector3 middle = new(crop.X, crop.Y, Transform.Position.Z);
        Vector3 half = new(crop.Z / 2, crop.W / 2, 0);
        return Rect.FromCorners(Transform.PointToLocal(middle - half).XY(), Transform.PointToLocal(middle + half).XY()).ToSkia();
    }

    private void PaintOutline(Painter painter, float strength)
    {
        SKPaint layer = painter.Brush(Color.White.WithAlpha(strength));
        layer.ColorFilter = OutlineFilter;
        painter.Canvas.SaveLayer(PaintBounds, layer);
        for (int i = 0; i < OutlineCopies; i++)
        {
            (float sin, float cos) = MathF.SinCos(MathF.Tau * i / OutlineCopies);
            PaintBones(painter, painter.PictureBrush(Color.White), shadow: false, new Vector2(cos, sin) * OutlineWidth);
        }

        painter.Canvas.Restore();
    }

    private void PaintBones(Painter painter, SKPaint brush, bool shadow, Vector2 offset = default)
    {
        // Uses a few fixed sizes that are slightly larger than necessary, so that no new bitmaps are created in every frame while a figure
        // changes its size.
        float scale = Math.Clamp(MathF.Pow(2, MathF.Ceiling(MathF.Log2(painter.PixelScale / PixelsPerUnit) * 2) / 2), 0.125f, 2);
        for (int i = 0; i < Figure!.Bones.Length; i++)
        {
            Figure.Bone bone = Figure.Bones[i];
            if (bone.Box.IsEmpty || bone.IsShadow != shadow) continue;

            painter.Canvas.Save();
            painter.Canvas.Concat((motion!.MatrixOf(i) * Matrix3x2.CreateTranslation(offset) * PageToLocal).ToSkia());
            painter.Canvas.DrawImage(bone.Baked(scale), bone.Box, Painter.Smooth, brush);
            painter.Canvas.Restore();
        }
    }
}
