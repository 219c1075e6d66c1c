/*
 * Turns a label's text into the glyphs that are later broken into lines and painted. Shape splits
 * the text into runs by its tags and measures their characters in order, while an image becomes a
 * single glyph. TextBlock multiplies these widths by its scale, so a text can shrink without being
 * shaped again.
 */
using System.Text;
using Cinderlot.Engine.Drawing;

namespace Cinderlot.Engine.Text;

/// <summary>A character or an image in a text, measured at the label's full font size.</summary>
/// <param name="Inset">The space before the glyph, which is part of its width.</param>
/// <param name="Index">The index of its character in a text without tags.</param>
internal readonly record struct Glyph(int Letter, FontFace Face, ushort Id, float Size, float Advance, float Inset, Color? Color, int Index)
{
    public Sprite? Sprite { get; init; }
    public bool IsBreak => Letter == '\n';
    public bool IsSpace => Letter == ' ';
}

/// <summary>Converts a text to measured glyphs.</summary>
internal sealed class TextShaper(ResourceStore resources, FontFace face, float size)
{
    public const float SpriteSide = 1.16f;

    /// <summary>
    /// In multiples of the font size. At size 30 an image takes 40.8: 1.8 before it, 34.8 for the
    /// picture and 4.2 after it.
    /// </summary>
    private const float SpriteAdvance = 1.36f;
    private const float SpriteInset = 0.06f;

    public float Tracking { get; init; }
    public bool Capitals { get; init; }
    public bool FixedDigits { get; init; }

    public Glyph Ellipsis => Letter('…', default, null, 0);

    public List<Glyph> Shape(string text, bool readTags)
    {
        var glyphs = new List<Glyph>(text.Length);
        int index = 0;
        foreach (TextRun run in readTags ? RichText.Parse(text) : [new TextRun(text, default)])
        {
            Color? color = TagColor(run.Style.Color);
            if (run.Sprite is not null) glyphs.Add(Picture(run, color, index));
            foreach (Rune rune in (readTags ? NumberTypography.Apply(run.Text) : run.Text).EnumerateRunes())
            {
                int letter = (Capitals ? Rune.ToUpperInvariant(rune) : rune).Value;
                // Joiners are dropped only now, because they must still separate signs from digits
                // in NumberTypography. Skipped characters count in the index, so that carets match
                // the text.
                if (letter is not ('\r' or RichText.Joiner)) glyphs.Add(Letter(letter, run.Style, color, index));
                index += rune.Utf16SequenceLength;
            }
        }

        return glyphs;
    }

    private Glyph Letter(int letter, RunStyle style, Color? color, int index)
    {
        FontFace styledFace = style.Bold ? face.Bold ?? face : face;
        float own = style.Size > 0 ? style.Size : size;
        (FontFace found, ushort id, float advance) = styledFace.Glyph(letter is '\n' or '\t' ? ' ' : letter);
        // Digits of equal width take precedence over the width from a tag.
        float pitch = FixedDigits && letter is >= '0' and <= '9' ? styledFace.Glyph('0').Advance : style.Pitch > 0 ? style.Pitch : advance;
        // Centres the character in its pitch: at size 30, pitch 0.6 and advance 0.5, the inset is
        // 1.5.
        return new(letter, found, id, own, letter == '\n' ? 0 : pitch * own + Tracking, (pitch - advance) * own / 2, color, index);
    }

    private Glyph Picture(TextRun run, Color? textColor, int index)
    {
        Sprite sprite = resources.GetSprite($"text/{run.Sprite}");
        Color? color = TagColor(run.SpriteColor) ?? (run.TakesTextColor ? textColor : null);
        // A recoloured sprite already contains the colour, so its glyph gets none. Otherwise the
        // colour is left for painting.
        Sprite? recoloured = color is null ? null : sprite.Recoloured(color.Value);
        float own = run.Style.Size > 0 ? run.Style.Size : size;
        return new(0, face, 0, own, own * SpriteAdvance, own * SpriteInset, recoloured is null ? color : null, index)
        {
            Sprite = recoloured ?? sprite,
        };
    }

    private Color? TagColor(string? name) => name is null ? null : resources.Content.Styles.TagColor(name);
}
