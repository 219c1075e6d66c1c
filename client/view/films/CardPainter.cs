/*
 * Lays out a card as a stack of rows in an area of 1000 x 900 units. Paint first collects each row
 * as a height and a drawing action, and draws only when the total height is known, so that the
 * stack can be centred. Texts go through BreakLines, which measures them in the font in which they
 * are drawn. The frame image is borrowed from the caller and must stay alive as long as Paint can
 * be called.
 */
using System.Text.RegularExpressions;
using Brassfold.Cinderlot.Model.Films;
using Cinderlot.Engine.Text;
using SkiaSharp;

namespace Brassfold.Cinderlot.View.Films;

/// <summary>Draws a title card of a film in the game's cinema. Its texts and its icon are centred, one below the other.</summary>
internal sealed partial class CardPainter(ResourceStore resources, SKImage frame)
{
    private const float Middle = 452;
    private const float Widest = 790;
    private const float Narrowest = 260;
    private const int MaxLines = 3;

    private static readonly SKColor Letters = SKColor.Parse("F4EFE4");
    private static readonly SKColor Black = SKColor.Parse("0D0B0A");

    private readonly FontFace heavy = resources.Content.Styles.Font("filmTitle");
    private readonly FontFace plain = resources.Content.Styles.Font("film");

    /// <param name="canvas">A canvas with 1000 x 900 units.</param>
    /// <param name="card">The card, which contains text keys.</param>
    /// <param name="getText">Returns the text of a key in the player's language.</param>
    public void Paint(SKCanvas canvas, Card card, Func<string, string> getText)
    {
        canvas.Clear(Black);
        canvas.DrawImage(frame, SKRect.Create(1000, 900), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

        List<(float Height, Action<float> Draw)> rows = [];
        if (card.Icon != "")
        {
            float side = card.Text != "" ? 180 : 220;
            rows.Add((side + 30, top => DrawIcon(canvas, card.Icon, SKRect.Create(500 - side / 2, top, side, side))));
        }

        if (card.Title != "") AddText(getText(card.Title), heavy, 108, 118);
        if (card.Title != "" && card.Text != "") rows.Add((26, _ => { }));
        if (card.Text != "") AddText(getText(card.Text), plain, card.Title != "" ? 58 : 76, card.Title != "" ? 76 : 100);
        if (card.Foot != "") rows.Add((150, top => DrawFoot(canvas, getText(card.Foot), top)));

        // An icon above a title of one line takes 250 + 118 = 368 units, so the stack starts at
        // 452 - 184 = 268.
        float top = Middle - rows.Sum(row => row.Height) / 2;
        foreach ((float height, Action<float> draw) in rows)
        {
            draw(top);
            top += height;
        }

        void AddText(string text, FontFace font, float size, float pitch)
        {
            List<string> lines = BreakLines(text, font, size);
            // Three lines are allowed, but already reduce size and pitch to 87 percent. The text
            // is then broken again, because smaller letters may need fewer lines. This happens
            // only once, however many lines remain.
            if (lines.Count >= MaxLines)
            {
                (size, pitch) = (size * 0.87f, pitch * 0.87f);
                lines = BreakLines(text, font, size);
            }

            // Centres letters with a height of 0.7 of the font size in their row. At size 108 and
            // pitch 118, the baseline is 96.8 below the top, which leaves 21.2 above and below the
            // letters.
            foreach (string line in lines) rows.Add((pitch, top => DrawText(canvas, line, top + (pitch + size * 0.7f) / 2, font, size)));
        }
    }

    /// <summary>
    /// Matches only the space, so that each sentence keeps its punctuation mark: "Wait! Who is it?"
    /// becomes "Wait!" and "Who is it?".
    /// </summary>
    [GeneratedRegex("(?<=[.!?:]) ")]
    private static partial Regex SentenceEnd();

    private static void DrawText(SKCanvas canvas, string text, float baseline, FontFace face, float size)
    {
        using SKFont font = face.AtSize(size);
        using SKPaint brush = Ink.Brush(Letters);
        canvas.DrawText(text, 500, baseline, SKTextAlign.Center, font, brush);
    }

    private static float WidthOf(string text, FontFace face, float size)
    {
        using SKFont font = face.AtSize(size);
        return font.MeasureText(text);
    }

    /// <summary>Starts a new line after each sentence or colon, unless this results in too many lines.</summary>
    private static List<string> BreakLines(string text, FontFace font, float size)
    {
        List<string> apart = [.. SentenceEnd().Split(text).SelectMany(sentence => BreakEvenly(sentence, font, size))];
        return apart.Count <= MaxLines ? apart : BreakEvenly(text, font, size);
    }

    /// <summary>Breaks a text into as few lines as possible, with similar lengths.</summary>
    private static List<string> BreakEvenly(string text, FontFace font, float size)
    {
        List<string> best = Break(text, font, size, Widest);
        // Break fills each line as far as it can, so the full width gives the smallest number of
        // lines. Narrower limits, from 780 down to 270, move words into the later lines. The last
        // width before the number of lines changes wins.
        for (float width = Widest - 10; width > Narrowest; width -= 10)
        {
            List<string> next = Break(text, font, size, width);
            if (next.Count != best.Count) break;
            best = next;
        }

        return best;
    }

    private static List<string> Break(string text, FontFace font, float size, float width)
    {
        List<string> lines = [];
        foreach (string word in text.Split(' '))
        {
            // A word is never split, so one that is wider than the limit gets a line of its own
            // and exceeds it.
            if (lines.Count > 0 && WidthOf($"{lines[^1]} {word}", font, size) <= width) lines[^1] += $" {word}";
            else lines.Add(word);
        }

        return lines;
    }

    private void DrawIcon(SKCanvas canvas, string name, SKRect box)
    {
        // Without an outline, nothing is drawn, but the row of the icon keeps its height.
        if (resources.Outline(name) is not { } shape) return;

        using (shape)
        using (SKPaint brush = Ink.Brush(Letters))
        {
            canvas.Save();
            canvas.Translate(box.Left, box.Top);
            canvas.Scale(box.Width / 512);
            canvas.DrawPath(shape, brush);
            canvas.Restore();
        }
    }

    /// <summary>
    /// Draws the last text of the card. On each side of the text, there is a horizontal line with a diamond at its outer end.
    /// </summary>
    private void DrawFoot(SKCanvas canvas, string text, float top)
    {
        const float Size = 64, LineLength = 130;
        DrawText(canvas, text, top + 122, heavy, Size);
        // For a text with a width of 300, this is 184: the right line runs from 684 to 814, and
        // its diamond from 817 to 843.
        float reach = WidthOf(text, heavy, Size) / 2 + 34;
        using SKPaint brush = Ink.Brush(Letters);
        foreach (int side in (int[])[-1, 1])
        {
            canvas.DrawRoundRect(SKRect.Create(side < 0 ? 500 - reach - LineLength : 500 + reach, top + 98, LineLength, 4), 2, 2, brush);
            DrawIcon(canvas, "cut-diamond", SKRect.Create(500 + side * (reach + LineLength + 16) - 13, top + 87, 26, 26));
        }
    }
}
