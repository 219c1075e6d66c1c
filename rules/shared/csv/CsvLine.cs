using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads a table line by line and finds the cells of each line without copying them.</summary>
/// <remarks>
/// The CSV format has some special rules, on which stored files rely: Only a line feed ends a line, even between quotes. A carriage return
/// adds an empty field to the line, but a comma at the end of a line does not. A field in quotes is never empty and may contain commas. Two
/// quotes stand for one quote in every field.
/// </remarks>
public sealed class CsvLine(string text)
{
    private readonly List<Field> fields = [];
    private int start;
    private int nextStart;
    private bool hasQuotes;

    /// <summary>The number of the current line, beginning with 1.</summary>
    public int Number { get; private set; }

    public bool IsBlank => fields.TrueForAll(cell => cell.Length == 0);

    /// <summary>The text of a cell. If the line has fewer cells, the text is empty.</summary>
    public ReadOnlySpan<char> this[int index]
    {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get
        {
            Field field = index < fields.Count ? fields[index] : default;
            ReadOnlySpan<char> cell = text.AsSpan(start + field.Start, field.Length);
            return hasQuotes ? Unescape(cell) : cell;
        }
    }

    public bool MoveNext()
    {
        if (nextStart > text.Length) return false;

        start = nextStart;
        int end = text.IndexOf('\n', start);
        if (end < 0) end = text.Length;
        nextStart = end + 1;
        Number++;

        ReadOnlySpan<char> line = text.AsSpan(start, end - start);
        hasQuotes = line.Contains('"');
        fields.Clear();
        Split(line, fields);
        return true;
    }

    public string[] ToArray() => [.. Enumerable.Range(0, fields.Count).Select(index => this[index].ToString())];

    public static void Split(ReadOnlySpan<char> line, List<Field> fields)
    {
        int position = 0;
        while (position < line.Length)
        {
            ReadOnlySpan<char> rest = line[position..];
            if (rest[0] == '"' && FindClosingQuote(rest) is > 1 and int closing)
            {
                fields.Add(new Field(position + 1, closing - 1));
                position += closing + 1;
            }
            else
            {
                int length = rest.IndexOfAny(',', '\r', '\n');
                if (length < 0) length = rest.Length;
                fields.Add(new Field(position, length));
                position += length;

                // An empty field consists only of its separator, which is a comma, a carriage return or a line feed.
                if (length == 0)
                {
                    position++;
                    continue;
                }
            }

            if (position < line.Length && line[position] == ',') position++;
        }
    }

    private static string Unescape(ReadOnlySpan<char> cell) => cell.ToString().Replace("\"\"", "\"");

    /// <summary>
    /// Returns the position of the first quote that is not doubled. If all quotes are doubled, returns the position of the last pair.
    /// </summary>
    private static int FindClosingQuote(ReadOnlySpan<char> field)
    {
        int lastPair = -1;
        for (int i = 1; i < field.Length; i++)
        {
            if (field[i] != '"') continue;
            if (i + 1 == field.Length || field[i + 1] != '"') return i;
            lastPair = i++;
        }

        return lastPair;
    }

    /// <summary>The position of a field within its line.</summary>
    public readonly record struct Field(int Start, int Length);
}
