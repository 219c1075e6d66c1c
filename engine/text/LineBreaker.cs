using System.Text;

namespace Cinderlot.Engine.Text;

/// <summary>The glyphs of a line, from one index to another. The space at which the text was broken is not included.</summary>
/// <param name="Size">The largest font size in the line, or 0 for an empty line.</param>
internal readonly record struct Line(int Start, int End, float Width, float Size);

/// <summary>Breaks a sequence of glyphs into lines.</summary>
internal static class LineBreaker
{
    // The tolerance for rounding errors, so that a text fits into a box that is exactly as wide as the text.
    private const float Slack = 0.05f;

    /// <summary>The share of the width that a line must still fill if <see cref="BreakBeforePrepositions"/> shortens it.</summary>
    private const float Fullness = 0.6f;

    private const int MaxPrepositionLength = 3;

    /// <summary>Russian words that belong to the next word. Words with a single letter are detected without this list.</summary>
    private static readonly HashSet<string> Prepositions = new(StringComparer.OrdinalIgnoreCase)
    {
        "без", "во", "для", "до", "за", "из", "изо", "ко", "на", "над", "не", "ни", "об", "обо", "от", "ото", "по", "под", "при", "про",
        "со",
    };

    /// <summary>
    /// Breaks the text at its line ends and wherever a line would become too wide. It breaks at the last suitable space or, if the line has
    /// no space, within the word.
    /// </summary>
    public static List<Line> Break(List<Glyph> glyphs, float width, int start = 0)
    {
        List<Line> lines = [];
        int lastSpace = -1, lastResort = -1;
        float used = 0;
        for (int i = start; i < glyphs.Count; i++)
        {
            Glyph glyph = glyphs[i];
            if (glyph.IsSpace && (IsBeforeDash(glyphs, i) || IsAfterLetter(glyphs, i))) lastResort = i;
            else if (glyph.IsSpace) lastSpace = i;
            used += glyph.Advance;
            bool overflows = used > width + Slack && i > start && !glyph.IsSpace;
            if (!glyph.IsBreak && !overflows) continue;

            int end = glyph.IsBreak ? i : lastSpace > start ? lastSpace : lastResort > start ? lastResort : i;
            lines.Add(Measure(glyphs, start, end));
            start = glyphs[end].IsBreak || glyphs[end].IsSpace ? end + 1 : end;
            i = start - 1;
            used = 0;
            lastSpace = lastResort = -1;
        }

        lines.Add(Measure(glyphs, start, glyphs.Count));
        return lines;
    }

    /// <summary>
    /// Breaks the text into as many lines as <see cref="Break"/>. Where there is room, a short preposition at the end of a line moves to
    /// the next line, to the word to which it belongs.
    /// </summary>
    public static List<Line> BreakBeforePrepositions(List<Glyph> glyphs, float width)
    {
        List<Line> lines = Break(glyphs, width);
        for (int i = 0; i < lines.Count - 1; i++)
        {
            if (!EndsWithPreposition(glyphs, lines[i]) || FindLastBreak(glyphs, lines[i]) is not { } space) continue;

            Line shorter = Measure(glyphs, lines[i].Start, space);
            if (shorter.Width < width * Fullness) continue;

            List<Line> rest = Break(glyphs, width, space + 1);
            if (i + 1 + rest.Count <= lines.Count) lines = [.. lines[..i], shorter, .. rest];
        }

        return lines;
    }

    /// <summary>
    /// Avoids a single word in the last line by also moving the word before it there, unless this makes the last line the longer one.
    /// </summary>
    public static List<Line> BreakWithoutOrphan(List<Glyph> glyphs, float width)
    {
        List<Line> lines = BreakBeforePrepositions(glyphs, width);
        if (lines is not [.., var before, var last] || glyphs[before.End].IsBreak || EndsWithinWord(glyphs, before)) return lines;
        if (glyphs.FindIndex(last.Start, last.End - last.Start, glyph => glyph.IsSpace) >= 0) return lines;

        if (FindLastBreak(glyphs, before) is not { } space) return lines;

        Line shorter = Measure(glyphs, before.Start, space), longer = Measure(glyphs, space + 1, last.End);
        return shorter.Width < longer.Width ? lines : [.. lines[..^2], shorter, longer];
    }

    /// <summary>
    /// Breaks the text into as few lines as necessary, but with nearly the same length, for centred texts. If possible, no line ends with
    /// the first word of a sentence or with a short preposition.
    /// </summary>
    public static List<Line> BreakEvenly(List<Glyph> glyphs, float width)
    {
        const float Step = 10, Narrowest = 200;
        List<Line> lines = BreakBeforePrepositions(glyphs, width);
        float widest = Math.Min(width, lines.Max(line => line.Width));
        for (float narrower = widest - Step; lines.Count > 1 && narrower > Narrowest; narrower -= Step)
        {
            List<Line> tried = BreakBeforePrepositions(glyphs, narrower);
            if (tried.Count != lines.Count || tried.Exists(line => EndsWithinWord(glyphs, line))) break;
            if (CountBadEnds(tried) <= CountBadEnds(lines)) lines = tried;
        }

        return lines;

        int CountBadEnds(List<Line> tried) => tried.Count(line => EndsWithFirstWord(glyphs, line) || EndsWithPreposition(glyphs, line));
    }

    /// <summary>Returns the longest beginning of a line that fits into the width together with an ellipsis.</summary>
    public static List<Glyph> Shorten(List<Glyph> glyphs, Line line, Glyph ellipsis, float width)
    {
        int end = line.End;
        float used = line.Width + ellipsis.Advance;
        while (end > line.Start && (used > width + Slack || glyphs[end - 1].IsSpace)) used -= glyphs[--end].Advance;
        List<Glyph> row = glyphs[line.Start..end];
        return [.. row, ellipsis with { Color = row.FindLast(glyph => glyph.Sprite is null).Color }];
    }

    /// <summary>Replaces the beginning of the line's last word with an ellipsis, so that the line fits into the width.</summary>
    public static List<Glyph> ShortenKey(List<Glyph> glyphs, Line line, Glyph ellipsis, float width)
    {
        int word = line.End;
        while (word > line.Start && glyphs[word - 1].IsSpace) word--; // Spaces after the word are treated as part of it
        while (word > line.Start && !glyphs[word - 1].IsSpace) word--;

        int kept = word;
        float used = line.Width + ellipsis.Advance;
        while (kept < line.End - 1 && used > width + Slack) used -= glyphs[kept++].Advance;
        return [.. glyphs[line.Start..word], ellipsis with { Color = glyphs[kept].Color }, .. glyphs[kept..line.End]];
    }

    private static bool EndsWithinWord(List<Glyph> glyphs, Line line) =>
        line.End < glyphs.Count && glyphs[line.End] is { IsSpace: false, IsBreak: false };

    private static bool EndsWithFirstWord(List<Glyph> glyphs, Line line)
    {
        if (line.End == glyphs.Count || glyphs[line.End].IsBreak) return false;

        int space = glyphs.FindLastIndex(line.End - 1, line.End - line.Start, glyph => glyph.IsSpace);
        return space > line.Start && glyphs[space - 1].Letter is '.' or '!' or '?' or '…';
    }

    private static bool EndsWithPreposition(List<Glyph> glyphs, Line line) =>
        line.End < glyphs.Count && glyphs[line.End].IsSpace && IsAfterPreposition(glyphs, line.End);

    /// <summary>
    /// Finds the last space before the current end of the line at which the line can be broken. Returns null if there is none.
    /// </summary>
    private static int? FindLastBreak(List<Glyph> glyphs, Line line)
    {
        for (int i = line.End - 1; i > line.Start; i--)
        {
            bool joins = IsBeforeDash(glyphs, i) || IsAfterLetter(glyphs, i) || IsAfterPreposition(glyphs, i);
            if (glyphs[i].IsSpace && !joins) return i;
        }

        return null;
    }

    /// <summary>
    /// Whether a dash follows this space. A dash should stay in the line of the word before it, because it would look like the start of
    /// direct speech at the beginning of a line.
    /// </summary>
    private static bool IsBeforeDash(List<Glyph> glyphs, int space) => space + 1 < glyphs.Count && glyphs[space + 1].Letter == '—';

    /// <summary>
    /// Whether a single letter or digit, such as "в" or "5", is before this space. It should stay in the line of the next word, because it
    /// usually belongs to that word.
    /// </summary>
    private static bool IsAfterLetter(List<Glyph> glyphs, int space) =>
        space > 0 && IsLetter(glyphs[space - 1]) && (space == 1 || !IsLetter(glyphs[space - 2]));

    private static bool IsAfterPreposition(List<Glyph> glyphs, int space)
    {
        int start = space;
        while (start > 0 && space - start <= MaxPrepositionLength && IsLetter(glyphs[start - 1])) start--;
        return space - start is > 1 and <= MaxPrepositionLength
            && Prepositions.Contains(string.Concat(glyphs[start..space].Select(glyph => new Rune(glyph.Letter))));
    }

    private static bool IsLetter(Glyph glyph) => Rune.IsValid(glyph.Letter) && Rune.IsLetterOrDigit(new Rune(glyph.Letter));

    private static Line Measure(List<Glyph> glyphs, int start, int end)
    {
        float width = 0, size = 0;
        for (int i = start; i < end; i++) (width, size) = (width + glyphs[i].Advance, Math.Max(size, glyphs[i].Size));
        return new(start, end, width, size);
    }
}
