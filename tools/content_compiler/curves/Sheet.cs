using System.Globalization;
using Microsoft.VisualBasic.FileIO;

namespace Cinderlot.ContentCompiler;

/// <summary>A CSV file whose cells can be read by the name of their column.</summary>
internal sealed class Sheet
{
    private readonly List<Row> rows = [];

    public Sheet(string file, string text)
    {
        string[] lines = text.ReplaceLineEndings("\n").Split('\n');
        File = file;
        Headers = Split(lines[0], 1);
        for (int i = 1; i < lines.Length; i++)
        {
            if (lines[i].Trim() == "") continue;

            var row = new Row(this, i + 1, Split(lines[i], i + 1));
            if (row.Cells.Length != Headers.Length)
                throw row.Error($"the line has {row.Cells.Length} cells, but the header has {Headers.Length}");
            rows.Add(row);
        }
    }

    public string File { get; }
    public string[] Headers { get; }
    public IReadOnlyList<Row> Rows => rows;
    public Row HeaderRow => new(this, 1, Headers);

    public static Sheet Load(string path) => new(path, ReadText(path));

    /// <summary>Reads the file, even while a spreadsheet program has it open.</summary>
    public static string ReadText(string path)
    {
        using var reader = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return reader.ReadToEnd();
    }

    public static string Write(IEnumerable<IEnumerable<string>> lines) =>
        string.Concat(lines.Select(cells => string.Join(',', cells.Select(Quote)) + "\n"));

    public static string Format(decimal number) => number.ToString("0.####", CultureInfo.InvariantCulture);

    private static string Quote(string cell) => cell.AsSpan().ContainsAny(',', '"') ? $"\"{cell.Replace("\"", "\"\"")}\"" : cell;

    private string[] Split(string text, int line)
    {
        using var parser = new TextFieldParser(new StringReader(text)) { Delimiters = [","], TrimWhiteSpace = false };
        try
        {
            return parser.ReadFields() ?? [];
        }
        catch (MalformedLineException)
        {
            throw new MistakeException(new Mistake(File, line, "write \"\" for a quotation mark inside a text"));
        }
    }

    /// <summary>A line of a sheet. Its errors contain the file and the line number.</summary>
    internal sealed record Row(Sheet Sheet, int Line, string[] Cells)
    {
        public string this[string header] =>
            Array.FindIndex(Sheet.Headers, name => name.Equals(header, StringComparison.OrdinalIgnoreCase)) is var column and >= 0
                ? Cells[column]
                : throw Error($"the column {header} is missing");

        public double Number(string header) => Parse(this[header]);

        public double Parse(string text) =>
            double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double number)
                ? number
                : throw Error($"\"{text}\" is not a number");

        public MistakeException Error(string text) => new(new Mistake(Sheet.File, Line, text));
    }
}
