using System.Globalization;
using System.Text.RegularExpressions;

namespace Brassfold.Cinderlot.Tests.Rules.Data;

public sealed class CsvReaderTests
{
    [Theory]
    [InlineData("", new string[0])]
    [InlineData("a,,b", new[] { "a", "", "b" })]
    [InlineData(",a", new[] { "", "a" })]
    [InlineData("a,b,", new[] { "a", "b" })] // a comma at the end adds no cell
    [InlineData("a,b\r", new[] { "a", "b", "" })] // a carriage return at the end adds an empty cell
    [InlineData(" a , b", new[] { " a ", " b" })]
    [InlineData("\"a,b\",c", new[] { "a,b", "c" })]
    [InlineData("\"say \"\"hi\"\"\"", new[] { "say \"hi\"" })]
    [InlineData("\"\",a", new[] { "\"", "a" })] // an empty cell in quotes is read as a quotation mark
    [InlineData("5\"\" nail", new[] { "5\" nail" })]
    [InlineData("\"a\"b", new[] { "a", "b" })]
    [InlineData("\"a,b", new[] { "\"a", "b" })]
    [InlineData("\"a\nb\"", new[] { "\"a" })] // a cell cannot contain a line break
    public void A_CSV_line_is_split_into_its_cells(string text, string[] cells) => Assert.Equal(cells, FirstLine(text));

    [Fact]
    public void All_lines_of_up_to_seven_characters_are_split_into_the_same_cells_as_by_the_reference_regular_expression()
    {
        var pattern = new Regex("""(((?<x>(?=[,\r\n]+))|"(?<x>([^"]|"")+)"|(?<x>[^,\r\n]+)),?)""", RegexOptions.ExplicitCapture);

        string[] lines = [""];
        for (int length = 1; length <= 7; length++)
        {
            lines = [.. lines.SelectMany(line => "a,\"\r".Select(next => line + next))];
            Assert.DoesNotContain(lines, line => !FirstLine(line).SequenceEqual(Cells(line)));
        }

        IEnumerable<string> Cells(string line) => pattern.Matches(line).Select(match => match.Groups["x"].Value.Replace("\"\"", "\""));
    }

    [Theory]
    [InlineData(typeof(int), "", "0")]
    [InlineData(typeof(int), " -7 ", "-7")]
    [InlineData(typeof(int), "1.0", null)]
    [InlineData(typeof(float), "2.5e1", "25")]
    [InlineData(typeof(decimal), "", "0")]
    [InlineData(typeof(decimal), "0.10", "0.10")]
    [InlineData(typeof(decimal), "1e2", null)]
    [InlineData(typeof(decimal), "1,5", null)]
    [InlineData(typeof(bool), " TRUE ", "True")]
    [InlineData(typeof(bool), "1", "True")]
    [InlineData(typeof(bool), "yes", "False")]
    [InlineData(typeof(bool), "", "False")]
    [InlineData(typeof(RarityEnum), "rARE", "Rare")]
    [InlineData(typeof(RarityEnum), "3", "Epic")]
    [InlineData(typeof(RarityEnum), "", null)]
    [InlineData(typeof(RarityEnum), "Uncommon,Rare", null)]
    [InlineData(typeof(DateTime), "2031-12-24", "12/24/2031 00:00:00")]
    [InlineData(typeof(DateTime), "", null)]
    public void A_cell_is_converted_to_the_type_of_its_column_and_an_invalid_cell_causes_an_exception(Type type, string cell, string? value)
    {
        if (value is null) Assert.ThrowsAny<Exception>(() => CsvReader.ParseValue(type, cell, "Table"));
        else Assert.Equal(value, Convert.ToString(CsvReader.ParseValue(type, cell, "Table"), CultureInfo.InvariantCulture));
    }

    [Theory]
    [InlineData("KEY,level\na,1\nb,2\n", "a=1 b=2")]
    [InlineData("Level,_note,Key\r\n1,why,a\r\n\r\n", "a=1")]
    [InlineData("Key,Level\n\n,,,\na\nb,2,surplus", "a=0 b=2")]
    [InlineData("Key,Level,Key\na,1,b", "b=1")] // if a column occurs twice, the last one is used
    [InlineData("Key,Level,_note\n,,only a note", "=0")]
    [InlineData("Key", "")] // without rows, a missing column is no error
    [InlineData("", "")]
    public void CSV_lines_are_converted_to_table_rows(string table, string rows) =>
        Assert.Equal(rows, string.Join(' ', CsvReader.Parse<Plain>(table).Select(row => $"{row.Key}={row.Level}")));

    [Fact]
    public void A_list_or_map_can_be_read_from_several_columns()
    {
        Composite row = CsvReader.Parse<Composite>("""
            Tag2,Tag1,TagX,Role1,Count1,Count2,Words,statSPEED,StatStrength,K1,V1,K2,V2,K3,V3,Param1,Amount1,BonusType,BonusAmount
            b,,c,Healer,4,5,"x,,y",7,,Strength,5,None,7,Speed,,Technic,3,Speed,9
            """).Single();

        Assert.Equal(["b", "c"], row.Tags);
        Assert.Equal([CharacterRoleEnum.Healer], row.Roles);
        Assert.Equal([4, 5], row.Counts);
        Assert.Equal(["x", "y"], row.Words);
        Assert.Equal(new Dictionary<StatType, int> { [StatType.Speed] = 7, [StatType.Strength] = 0 }, row.Stats);
        Assert.Equal(new Dictionary<StatType, int> { [StatType.Strength] = 5 }, row.Pairs);
        Assert.Equal("[Technic] 3", row.Intervals.Single().ToString());
        Assert.Equal((StatType.Speed, 9), (row.Bonus.Type, row.Bonus.Amount));
    }

    [Theory]
    [InlineData("Count1", "", "T.csv:2, Count1: `` is not a whole number")]
    [InlineData("Role1", "healer", "T.csv:2, Role1: `healer` is not exactly one of None, Any, ")]
    [InlineData("StatSped", "1", "T.csv:1, StatSped: `sped` is not one of None, Strength, ")]
    [InlineData("StatSpeed", "fast", "T.csv:2, StatSpeed: `fast` is not a whole number")]
    [InlineData("K1", "Speed", "T.csv:1, V1: the column is missing")]
    [InlineData("K1,V1,K2,V2", "Speed,1,speed,2", "T.csv:2, K2: `Speed` occurs twice")]
    public void An_invalid_cell_of_a_list_or_map_is_reported_with_its_position(string columns, string cells, string message)
    {
        string table = $"Words,BonusType,BonusAmount,{columns}\nw,Speed,1,{cells}";

        Assert.StartsWith(message, Assert.Throws<ParsingException>(() => CsvReader.Parse<Composite>(table, "T.csv")).Message);
    }

    [Fact]
    public void An_invalid_enumeration_value_is_reported_with_its_cause_and_its_line()
    {
        var error = Assert.Throws<ParsingDictionaryException>(() => CsvReader.Parse<StatPair>("BonusType,BonusAmount\n,4"));

        Assert.Equal($"Cant parse enum  in tabble {typeof(StatPair).FullName}", error.InnerException!.Message);
        Assert.Equal("4", error.SourceDictionary["bonusamount"]);
    }

    [Fact]
    public void LoadToList_adds_an_empty_cell_to_each_line_and_an_empty_line_at_the_end()
    {
        var lines = new List<string>();
        CsvReader.LoadToList("Key,English\nhi,\"Hi, you\"\nbye", (header, cells) => lines.Add($"{header[1]}:{string.Join('|', cells)}"));

        Assert.Equal(["English:hi|Hi, you|", "English:bye||", "English:||"], lines);
    }

    [Fact]
    public void ReadToDict_returns_cells_by_column_name_without_comments_and_empty_lines()
    {
        Dictionary<string, string> row = Assert.Single(CsvReader.ReadToDict(CsvReader.SplitCsvGrid("KEY,_note\na,why\n,\n")));

        Assert.Equal(new Dictionary<string, string> { ["key"] = "a", [""] = "" }, row);
    }

    private static string[] FirstLine(string text)
    {
        var line = new CsvLine(text);
        line.MoveNext();
        return line.ToArray();
    }

    private sealed class Plain
    {
        public string Key { get; init; } = "";

        [DataName]
        public int Level { get; private set; }

        public int NoColumn { get; private set; }
    }

    private sealed class Composite
    {
        [DataList("Tag")]
        public IReadOnlyList<string> Tags { get; init; } = [];

        [DataList("Role")]
        public IReadOnlyList<CharacterRoleEnum> Roles { get; init; } = [];

        [DataList("Count")]
        public List<int> Counts { get; init; } = [];

        public List<string> Words { get; init; } = [];

        [DataDictValues("Stat")]
        public Dictionary<StatType, int> Stats { get; init; } = [];

        [DataDict("K", "V", skipKey: "None")]
        public Dictionary<StatType, int> Pairs { get; init; } = [];

        [DataObjectList]
        public List<StatInterval> Intervals { get; init; } = [];

        [DataObject]
        public StatPair Bonus { get; init; } = new();
    }
}
