using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Text;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>How a text that does not fit into its box is shown.</summary>
public enum TextOverflow
{
    Ellipsis,

    /// <summary>
    /// Replaces the beginning of a key at the end of a line with an ellipsis, because similar keys of texts or items differ only at their
    /// ends.
    /// </summary>
    EllipsisInKey,

    Overflow,
}

/// <summary>Shows a text with tags for colour, size, fixed width, bold and images.</summary>
public partial class TextLabel : Graphic, ILayoutElement
{
    private const float NaturalLinePitch = 1.32f;
    private const float LeastShare = 0.8f;

    private static readonly Color OutlineInk = Color.Parse("#120D0A").WithAlpha(0.9f);

    private List<Glyph>? glyphs;
    private TextBlock? block;

    [AllowNull]
    public string Text { get; set => Reshape(ref field, value ?? ""); } = "";

    /// <summary>The font. If null, this is the font "body" of the style sheet.</summary>
    public FontFace? Font { get; set => Reshape(ref field, value); }

    public float FontSize { get; set => Reshape(ref field, value); } = 31;

    /// <summary>The distance between two baselines. 0 means that it depends on the font size.</summary>
    public float LineHeight { get; set => Reshape(ref field, value); }

    public Alignment Alignment { get; set => Reshape(ref field, value); } = Alignment.Left;
    public bool Wrap { get; set => Reshape(ref field, value); }
    public TextOverflow Overflow { get; set => Reshape(ref field, value); }

    /// <summary>Whether a text that does not fit shrinks before it is cut.</summary>
    public bool AutoSize { get; set => Reshape(ref field, value); }

    /// <summary>The smallest font size for <see cref="AutoSize"/>. 0 means 80 % of the normal size.</summary>
    public float AutoSizeMin { get; set => Reshape(ref field, value); }

    /// <summary>The additional space after each character.</summary>
    public float Tracking { get; set => Reshape(ref field, value); }

    public bool Capitals { get; set => Reshape(ref field, value); }

    /// <summary>
    /// Whether every digit is as wide as a 0, so that the text of a running clock does not move. Tags with a fixed width do not change
    /// this.
    /// </summary>
    public bool FixedDigits { get; set => Reshape(ref field, value); }

    /// <summary>
    /// Whether tags are interpreted. Set this to false for texts that a player has typed, so that tags appear as written.
    /// </summary>
    public bool ReadsTags { get; set => Reshape(ref field, value); } = true;

    /// <summary>The alpha value of the hard black shadow below the characters.</summary>
    public float Shadow { get; set => SetAndRepaint(ref field, value); } = 0.6f;

    /// <summary>The width of a dark outline, which replaces the shadow over images and bars.</summary>
    public float Outline { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The colour at the bottom of the characters, if it differs from the colour at the top.</summary>
    public Color? FootColor { get; set => SetAndRepaint(ref field, value); }

    /// <summary>Whether a light copy below dark characters replaces the shadow, for texts on brass.</summary>
    public bool Emboss { get; set => SetAndRepaint(ref field, value); }

    public float PreferredWidth => Text == "" ? 0 : LineBreaker.Break(Glyphs, float.PositiveInfinity).Max(line => line.Width) - Tracking;

    public float PreferredHeight =>
        TextBlock.HeightOf(this, LineBreaker.Break(Glyphs, Wrap ? RectTransform.Rect.Width + Tracking : float.PositiveInfinity));

    /// <summary>The font size in which the text is shown, after it has shrunk if necessary.</summary>
    public float FittedFontSize => FontSize * Block.Scale;

    /// <summary>Whether an ellipsis replaces a part of the text. Tests of windows should check this for every label.</summary>
    public bool IsCut => Block.IsCut;

    private FontFace Face => Font ?? Stage.Resources.Content.Styles.BodyFont;

    int ILayoutElement.LayoutPriority => 0;

    protected internal override SKRect PaintBounds => Text == "" ? default : SKRect.Inflate(Block.Bounds, Outline, Outline);

    internal override bool MayOverflow => Overflow == TextOverflow.Overflow;
    internal float FullSize => Math.Max(FontSize, 0.01f);
    internal float SmallestSize => !AutoSize ? FullSize : AutoSizeMin > 0 ? Math.Min(AutoSizeMin, FullSize) : FullSize * LeastShare;
    internal float LinePitch => LineHeight > 0 ? LineHeight : FontSize * NaturalLinePitch;

    internal TextBlock Block
    {
        get
        {
            // The rectangle is read first, because this can update the layout and thereby remove the text block.
            SKRect box = RectTransform.Rect.ToSkia();
            return block ??= new TextBlock(this, Glyphs, Shaper.Ellipsis, box);
        }
    }

    private List<Glyph> Glyphs => glyphs ??= Shaper.Shape(Text, ReadsTags);

    private TextShaper Shaper => new(Stage.Resources, Face, FullSize)
    {
        Tracking = Tracking,
        Capitals = Capitals,
        FixedDigits = FixedDigits,
    };

    /// <summary>Escapes a text that a player has typed, so that it appears unchanged within a text with tags.</summary>
    public static string AsTyped(string? text) => ReadSign().Replace(text ?? "", $"$0{RichText.Joiner}");

    /// <summary>Whether all characters of a text are in the label's font or its fallback. Others would appear as boxes.</summary>
    public bool CanShow(string text) => Face.CanDraw(text);

    float ILayoutElement.PreferredSize(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    protected internal override void Paint(Painter painter)
    {
        Color tint = painter.Tint;
        foreach ((Sprite sprite, SKRect box, Color? color) in Block.Pictures)
            painter.DrawSprite(sprite, box, (color ?? Color.White).WithAlpha(tint.A));

        painter.SnapToPixels(RectTransform.Rect.ToSkia().Location);
        if (Outline > 0)
        {
            SKPaint rim = painter.Brush(OutlineInk.WithAlpha(OutlineInk.A * tint.A));
            rim.IsStroke = true;
            rim.StrokeWidth = Outline * 2;
            rim.StrokeJoin = SKStrokeJoin.Round;
            PaintCopy(painter, 1, rim);
        }
        else if (Emboss)
        {
            PaintCopy(painter, 1.5f, painter.Brush(Color.White.WithAlpha(0.35f * tint.A)));
        }
        else if (Shadow > 0)
        {
            PaintCopy(painter, Math.Max(2, FittedFontSize / 18), painter.Brush(Color.Black.WithAlpha(Shadow * tint.A)));
        }

        using SKShader? downwards = FootColor is { } foot ? ShadeDown(tint, foot.WithAlpha(tint.A)) : null;
        foreach ((SKTextBlob blob, Color? color) in Block.Runs)
        {
            SKPaint brush = painter.Brush(color is { } own ? own.WithAlpha(own.A * tint.A) : tint);
            if (color is null && downwards is not null)
            {
                brush.Shader = downwards;
                brush.Color = SKColors.White;
            }

            painter.Canvas.DrawText(blob, 0, 0, brush);
        }
    }

    internal override void OnRectChanged()
    {
        base.OnRectChanged();
        DropBlock();
    }

    internal override void End()
    {
        base.End();
        DropBlock();
    }

    private SKShader ShadeDown(Color top, Color foot)
    {
        float middle = Block.Bounds.MidY;
        float half = FittedFontSize * 0.4f;
        return SKShader.CreateLinearGradient(
            new(0, middle - half), new(0, middle + half), [top.ToSkia(), foot.ToSkia()], SKShaderTileMode.Clamp);
    }

    private void PaintCopy(Painter painter, float below, SKPaint brush)
    {
        foreach ((SKTextBlob blob, _) in Block.Runs) painter.Canvas.DrawText(blob, 0, below, brush);
    }

    private void Reshape<T>(ref T slot, T value)
    {
        if (!SetAndRepaint(ref slot, value)) return;
        glyphs = null;
        DropBlock();
        Transform.InvalidateLayout();
    }

    private void DropBlock()
    {
        block?.Dispose();
        block = null;
    }

    [GeneratedRegex("""<|[x+-] ?(?=\d)""")]
    private static partial Regex ReadSign();
}
