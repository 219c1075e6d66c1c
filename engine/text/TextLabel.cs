using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Text;
using SkiaSharp;

namespace Cinderlot.Engine.Ui;

/// <summary>What becomes of a text that does not fit its box.</summary>
public enum TextOverflow
{
    Ellipsis,

    /// <summary>Cuts the last word of a line at its front: the keys of texts and things differ at their ends.</summary>
    EllipsisInKey,

    Overflow,
}

/// <summary>
/// A text with colour, size, pitch, bold and picture tags. On a canvas that stands in the world it is a label of the world.
/// </summary>
public partial class TextLabel : Graphic, ILayoutElement
{
    private const float NaturalLinePitch = 1.32f;
    private const float LeastShare = 0.8f;

    private static readonly Color OutlineInk = Color.Parse("#120D0A").WithAlpha(0.9f);

    private List<Glyph>? glyphs;
    private TextBlock? block;

    [AllowNull]
    public string Text { get; set => Reshape(ref field, value ?? ""); } = "";

    /// <summary>Null takes the style sheet's "body".</summary>
    public FontFace? Font { get; set => Reshape(ref field, value); }

    public float FontSize { get; set => Reshape(ref field, value); } = 31;

    /// <summary>From one baseline to the next; 0 follows the size.</summary>
    public float LineHeight { get; set => Reshape(ref field, value); }

    public Alignment Alignment { get; set => Reshape(ref field, value); } = Alignment.Left;
    public bool Wrap { get; set => Reshape(ref field, value); }
    public TextOverflow Overflow { get; set => Reshape(ref field, value); }

    /// <summary>Shrinks a text that does not fit before it is cut.</summary>
    public bool AutoSize { get; set => Reshape(ref field, value); }

    /// <summary>0 lets it shrink to 80 %.</summary>
    public float AutoSizeMin { get; set => Reshape(ref field, value); }

    /// <summary>Room added after each letter.</summary>
    public float Tracking { get; set => Reshape(ref field, value); }

    public bool Capitals { get; set => Reshape(ref field, value); }

    /// <summary>Gives every digit the width of a 0, whatever its tag says, so that a running clock stands still.</summary>
    public bool FixedDigits { get; set => Reshape(ref field, value); }

    /// <summary>False shows tags as they are written, as is right for what a player has typed.</summary>
    public bool ReadsTags { get; set => Reshape(ref field, value); } = true;

    /// <summary>The alpha of the hard black shadow below the letters.</summary>
    public float Shadow { get; set => SetAndRepaint(ref field, value); } = 0.6f;

    /// <summary>The width of a dark rim, which takes the shadow's place over pictures and bars.</summary>
    public float Outline { get; set => SetAndRepaint(ref field, value); }

    /// <summary>The colour of the letters at their foot, if it differs from that at their top.</summary>
    public Color? FootColor { get; set => SetAndRepaint(ref field, value); }

    /// <summary>A light copy below dark letters, which takes the shadow's place on brass.</summary>
    public bool Emboss { get; set => SetAndRepaint(ref field, value); }

    public float PreferredWidth => Text == "" ? 0 : LineBreaker.Break(Glyphs, float.PositiveInfinity).Max(line => line.Width) - Tracking;

    public float PreferredHeight =>
        TextBlock.HeightOf(this, LineBreaker.Break(Glyphs, Wrap ? RectTransform.Rect.Width + Tracking : float.PositiveInfinity));

    /// <summary>The size at which the text is shown.</summary>
    public float FittedFontSize => FontSize * Block.Scale;

    /// <summary>True when an ellipsis hides some of the text: what a test of a window should ask of every label.</summary>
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
            // Asked first: laying out may change the rect and so drop the block.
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

    /// <summary>Lets what somebody has typed stand in a text with tags: his own and his numbers are shown as written.</summary>
    public static string AsTyped(string? text) => ReadSign().Replace(text ?? "", $"$0{RichText.Joiner}");

    /// <summary>Whether its font has all these letters; it shows others as boxes.</summary>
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
