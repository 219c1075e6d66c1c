using System.Runtime.CompilerServices;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Walks through a table line by line and finds the cells of each without copying them.</summary>
/// <remarks>
/// The dialect is our own, and stored files rely on its quirks. Only a line feed ends a line, even between quotes. A carriage
/// return is an empty field, a comma at the end of a line is none. A quoted field is never empty and may hold commas. Two quotes
/// stand for one in every field, quoted or not.
/// </remarks>
public sealed class CsvLine(string text)
{
    private readonly List<Field> fields = [];
    private int start;
    private int nextStart;
    private bool hasQuotes;

    /// <summary>The number of the current line, counted from 1.</summary>
    public int Number { get; private set; }

    public bool IsBlank => fields.TrueForAll(cell => cell.Length == 0);

    /// <summary>The text of a cell, which is empty where the line is shorter.</summary>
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

                // An empty field is nothing but its separator, whichever of the three that is.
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

    /// <summary>The first quote that stands alone or, when there is none, the first half of the last pair.</summary>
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

    /// <summary>Where a field lies within its line.</summary>
    public readonly record struct Field(int Start, int Length);
}
