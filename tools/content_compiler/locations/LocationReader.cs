using System.Globalization;
using Brassfold.Cinderlot.Lib.Remoting.Messages;
using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Cinderlot.ContentCompiler;

/// <summary>Reads a location from a text file with fields, a [legend] and the [map], with north at the top.</summary>
internal sealed class LocationReader
{
    private static readonly Dictionary<string, int> FieldSizes = new()
    {
        ["chunks"] = 2,
        ["chunk size"] = 2,
        ["cell offset"] = 2,
        ["camera margins"] = 4,
    };

    private static readonly Dictionary<string, ThreatLevelEnum> Meanings = new()
    {
        ["wall"] = ThreatLevelEnum.None,
        ["low"] = ThreatLevelEnum.Low,
        ["medium"] = ThreatLevelEnum.Medium,
        ["high"] = ThreatLevelEnum.High,
        ["safe"] = ThreatLevelEnum.Empty,
        ["start"] = ThreatLevelEnum.Empty,
        ["exit"] = ThreatLevelEnum.Empty,
    };

    private readonly string file;
    private readonly List<Mistake> mistakes = [];
    private readonly Dictionary<string, (int Line, int[] Numbers)> fields = [];
    private readonly Dictionary<char, string> legend = [];
    private readonly List<string> drawing = [];
    private int topRowLine = 1;

    private LocationReader(string file) => this.file = file;

    /// <summary>
    /// Reads a location from the text of its file. If the text contains mistakes, adds all of them to <paramref name="mistakes"/> and
    /// returns null.
    /// </summary>
    public static Location? Read(string file, string text, List<Mistake> mistakes)
    {
        var reader = new LocationReader(file);
        reader.ReadLines(text.ReplaceLineEndings("\n").TrimEnd().Split('\n'));
        reader.CheckCompleteness();
        mistakes.AddRange(reader.mistakes);
        return reader.mistakes.Count == 0 ? reader.Build() : null;
    }

    private void ReadLines(string[] lines)
    {
        bool inLegend = false;
        for (int line = 1; line <= lines.Length; line++)
        {
            string text = lines[line - 1].Trim();
            if (text == "" || text.StartsWith("//", StringComparison.Ordinal)) continue;

            if (text == "[map]")
            {
                topRowLine = line + 1;
                drawing.AddRange(lines[line..].Select(row => row.TrimEnd()));
                return;
            }

            if (text == "[legend]") inLegend = true;
            else if (inLegend) ReadLegendEntry(line, text);
            else ReadField(line, text);
        }
    }

    private void ReadField(int line, string text)
    {
        if (text.Split('=', StringSplitOptions.TrimEntries) is not [string name, string value]
            || !FieldSizes.TryGetValue(name, out int size))
        {
            Report(line, $"expected \"field = numbers\" with one of the fields {string.Join(", ", FieldSizes.Keys)}");
            return;
        }

        int?[] numbers = [.. value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ParseNumber)];
        if (numbers.Length != size || numbers.Contains(null)) Report(line, $"\"{name}\" needs {size} whole numbers");
        if (!fields.TryAdd(name, (line, [.. numbers.OfType<int>()]))) Report(line, $"\"{name}\" appears twice");
    }

    private static int? ParseNumber(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;

    private void ReadLegendEntry(int line, string text)
    {
        string rest = text[1..].TrimStart();
        string meaning = rest.TrimStart('=').Trim();
        if (!rest.StartsWith('=') || !Meanings.ContainsKey(meaning))
            Report(line, $"expected \"character = meaning\" with one of the meanings {string.Join(", ", Meanings.Keys)}");
        else if (!legend.TryAdd(text[0], meaning))
            Report(line, $"'{text[0]}' appears twice in the legend");
    }

    private void CheckCompleteness()
    {
        foreach (string missing in FieldSizes.Keys.Except(fields.Keys)) Report(1, $"the field \"{missing}\" is missing");

        for (int i = 0; i < drawing.Count; i++)
        {
            if (drawing[i].Length != drawing[0].Length)
                Report(topRowLine + i, $"this row has {drawing[i].Length} cells, the first has {drawing[0].Length}");
            foreach (char unknown in drawing[i].Except(legend.Keys)) Report(topRowLine + i, $"'{unknown}' is not in the legend");
        }

        foreach (string mark in (string[])["start", "exit"])
            if (Find(mark).Count() is var count and not 1) Report(topRowLine, $"the map needs one {mark} and has {count}");
    }

    private IEnumerable<Int2Response> Find(string meaning) =>
        from row in drawing.Index()
        from symbol in row.Item.Index()
        where legend.GetValueOrDefault(symbol.Item) == meaning
        select new Int2Response(symbol.Index, drawing.Count - 1 - row.Index);

    private Location Build()
    {
        int columns = drawing[0].Length;
        int[] margins = fields["camera margins"].Numbers;
        var settings = new LocationSettingsResponse
        {
            ChunksCount = Pair("chunks"),
            CellsCount = new Int2Response(columns, drawing.Count),
            RecallChipPosition = Find("exit").Single(),
            StartPlayerPosition = Find("start").Single(),
            OffsetToStartCells = Pair("cell offset"),
            ChunkSize = Pair("chunk size"),
            OffsetForCamera = new Int4Response(margins[0], margins[1], margins[2], margins[3]),
            PatencyMapDimentionLength = columns,
        };

        // The Protobuf message contains the cells column by column, each column from south to north.
        for (int column = 0; column < columns; column++)
            for (int row = drawing.Count - 1; row >= 0; row--)
                settings.PatencyMap.Add((int)Meanings[legend[drawing[row][column]]]);

        return new Location(file, settings, topRowLine, fields["chunks"].Line);
    }

    private Int2Response Pair(string field) => new(fields[field].Numbers[0], fields[field].Numbers[1]);

    private void Report(int line, string text) => mistakes.Add(new Mistake(file, line, text));
}
