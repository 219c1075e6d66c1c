using System.Numerics;
using Cinderlot.Engine.Drawing;
using Cinderlot.Engine.Ui;
using SkiaSharp;

namespace Cinderlot.Engine.Text;

/// <summary>
/// The glyphs of a label, arranged in its box: shrunk, broken into lines, cut and aligned. Positions are in painting coordinates.
/// </summary>
internal sealed class TextBlock : IDisposable
{
    // The distance of the baseline from the middle of the line, as a share of the font size. The capital letters of most fonts are then
    // centred vertically.
    private const float BaselineDrop = 0.36f;
    private const float ShrinkStep = 0.5f;

    private readonly TextLabel label;
    private readonly List<Glyph> glyphs;
    private readonly List<(Line Line, float Left, float Middle)> rows = [];

    public TextBlock(TextLabel label, List<Glyph> glyphs, Glyph ellipsis, SKRect box)
    {
        this.label = label;
        this.glyphs = glyphs;
        List<Line> lines = ShrinkToFit(box.Size);
        bool mayCut = label.Overflow != TextOverflow.Overflow;
        int all = lines.Count;
        while (mayCut && lines.Count > 1 && HeightOf(label, lines) * Scale > box.Height + 1) lines.RemoveAt(lines.Count - 1);

        Vector2 share = label.Alignment.ToShare();
        float top = box.Top + (box.Height - HeightOf(label, lines) * Scale) * share.Y;
        for (int i = 0; i < lines.Count; i++)
        {
            Line line = lines[i];
            bool cut = mayCut && (IsTooWide(line, box.Width) || (i == lines.Count - 1 && lines.Count < all));
            List<Glyph> row = cut ? Shorten(line, ellipsis, box.Width) : glyphs[line.Start..line.End];

            float width = (cut ? row.Sum(glyph => glyph.Advance) : WidthOf(line)) * Scale;
            float height = HeightOf(label, line) * Scale;
            Place(line, row, SKRect.Create(box.Left + (box.Width - width) * share.X, top, width, height));
            IsCut |= cut;
            top += height;
        }
    }

    /// <summary>The scale of the text, which is 1 unless the text had to shrink.</summary>
    public float Scale { get; private set; } = 1;

    public bool IsCut { get; }
    public SKRect Bounds { get; private set; }
    public List<(SKTextBlob Blob, Color? Color)> Runs { get; } = [];
    public List<(Sprite Sprite, SKRect Box, Color? Color)> Pictures { get; } = [];

    public static float HeightOf(TextLabel label, List<Line> lines) => lines.Sum(line => HeightOf(label, line));

    /// <summary>Returns the centre of the caret before the character at this index.</summary>
    public SKPoint CaretAt(int index)
    {
        int glyph = glyphs.FindIndex(each => each.Index >= index) is >= 0 and int found ? found : glyphs.Count;
        (Line line, float x, float middle) = rows.FindLast(row => row.Line.Start <= glyph);
        for (int i = line.Start; i < Math.Min(glyph, line.End); i++) x += glyphs[i].Advance * Scale;
        return new(x, middle);
    }

    /// <summary>Returns the boxes of a selected text: one for each line, from the line of the start to the line of the end.</summary>
    public IEnumerable<SKRect> BoxesOf(int start, int end)
    {
        SKPoint from = CaretAt(start);
        SKPoint to = CaretAt(end);
        float half = label.LinePitch * Scale / 2;
        return rows.Where(row => row.Middle >= from.Y && row.Middle <= to.Y).Select(row => new SKRect(
            row.Middle == from.Y ? from.X : row.Left,
            row.Middle - half,
            row.Middle == to.Y ? to.X : row.Left + row.Line.Width * Scale,
            row.Middle + half));
    }

    /// <summary>
    /// Returns the index of the character before which a click at this point places the caret, or the text's length for its end.
    /// </summary>
    public int IndexAt(SKPoint point)
    {
        (Line line, float x, _) = rows.MinBy(row => Math.Abs(row.Middle - point.Y));
        int i = line.Start;
        for (; i < line.End && x + glyphs[i].Advance * Scale / 2 < point.X; i++) x += glyphs[i].Advance * Scale;
        return i < glyphs.Count ? glyphs[i].Index : label.Text.Length;
    }

    public void Dispose() => Runs.ForEach(run => run.Blob.Dispose());

    private static float HeightOf(TextLabel label, Line line) => label.LinePitch * (line.Size > 0 ? line.Size / label.FullSize : 1);

    private static bool HasSameLayout(Glyph a, Glyph b) => b.Sprite is null && (a.Face, a.Size, a.Color) == (b.Face, b.Size, b.Color);

    // Returns the width of a line without the additional space after its last character.
    private float WidthOf(Line line) => Math.Max(0, line.Width - label.Tracking);

    private bool IsTooWide(Line line, float space) => WidthOf(line) * Scale > space + 0.1f;

    private List<Line> ShrinkToFit(SKSize space)
    {
        for (float size = label.FullSize; ; size = Math.Max(label.SmallestSize, size - ShrinkStep))
        {
            Scale = size / label.FullSize;
            float width = label.Wrap ? space.Width / Scale + label.Tracking : float.PositiveInfinity;
            List<Line> lines = Break(width);
            bool fits = lines.Max(WidthOf) * Scale <= space.Width + 0.1f
                    && (lines.Count == 1 || HeightOf(label, lines) * Scale <= space.Height + 1);
            if (fits || size <= label.SmallestSize) return lines;
        }
    }

    private List<Line> Break(float width)
    {
        if (label.Wrap && label.Alignment.ToShare().X == 0.5f) return LineBreaker.BreakEvenly(glyphs, width);

        // Only texts of the game avoid a single word in the last line. In a text that the player types, words would jump between the lines.
        return label is { Wrap: true, ReadsTags: true } ? LineBreaker.BreakWithoutOrphan(glyphs, width) : LineBreaker.Break(glyphs, width);
    }

    private List<Glyph> Shorten(Line line, Glyph ellipsis, float space) =>
        label.Overflow == TextOverflow.EllipsisInKey && IsTooWide(line, space)
            ? LineBreaker.ShortenKey(glyphs, line, ellipsis, space / Scale)
            : LineBreaker.Shorten(glyphs, line, ellipsis, space / Scale);

    private void Place(Line line, List<Glyph> row, SKRect space)
    {
        rows.Add((line, space.Left, space.MidY));
        SetRow(row, space.Left, space.MidY + Math.Max(line.Size, 1) * Scale * BaselineDrop);

        SKRect ink = SKRect.Inflate(space, line.Size * Scale / 4, line.Size * Scale / 2);
        Bounds = Bounds.IsEmpty ? ink : SKRect.Union(Bounds, ink);
    }

    private void SetRow(List<Glyph> row, float x, float baseline)
    {
        for (int start = 0, end; start < row.Count; start = end)
        {
            Glyph first = row[start];
            end = start + 1;
            if (first.Sprite is not null)
            {
                float side = first.Size * Scale * TextShaper.SpriteSide;
                float middle = baseline - first.Size * Scale * BaselineDrop;
                Pictures.Add((first.Sprite, SKRect.Create(x + first.Inset * Scale, middle - side / 2, side, side), first.Color));
                x += first.Advance * Scale;
                continue;
            }

            while (end < row.Count && HasSameLayout(first, row[end])) end++;
            x = SetRun(row[start..end], x, baseline);
        }
    }

    private float SetRun(List<Glyph> run, float x, float baseline)
    {
        var ids = new ushort[run.Count];
        var positions = new float[run.Count];
        for (int i = 0; i < run.Count; i++)
        {
            (ids[i], positions[i]) = (run[i].Id, x + run[i].Inset * Scale);
            x += run[i].Advance * Scale;
        }

        using var builder = new SKTextBlobBuilder();
        using SKFont font = run[0].Face.AtSize(run[0].Size * Scale);
        builder.AddHorizontalRun(ids, font, positions, baseline);
        if (builder.Build() is { } blob) Runs.Add((blob, run[0].Color));
        return x;
    }
}
