using Cinderlot.ContentCompiler;

namespace Cinderlot.Content.Tests;

/// <summary>Tests how template rows are expanded to table rows, and which mistakes in tables are reported.</summary>
public sealed class TableToolTests
{
    private static readonly CurveSet Curves = new(new Sheet("Curves.csv", """
        Name,Start,Step,Power,Growth,Round
        squares,10,3,2,1,1
        doubling,7,0,1,2,5
        """));

    [Theory]
    [InlineData("1-3,{squares}", "10 13 22")]
    [InlineData("2-4,{doubling}", "15 30 55")]
    [InlineData("4,{3 doubling}", "170")] // 3 * 56 = 168 is rounded to 170; if 56 was rounded first, the result would be 165
    [InlineData("5-6,{n+10}_{Rarity}_{rarity}_{plainer}", "15_Legendary_legendary_epic 16_SupaLegendary_supalegendary_legendary")]
    [InlineData(",\"a,b\"", "\"a,b\"")]
    public void A_template_row_is_expanded_to_one_row_for_each_step(string row, string expected) =>
        Assert.Equal($"Cell\n{expected.Replace(' ', '\n')}\n", Expand(row));

    [Theory]
    [InlineData("1-3,{cubes}", "there is no curve \"cubes\"")]
    [InlineData("1-7,{rarity}", "there is no rarity number 7")]
    [InlineData("3-1,x", "_For must be")]
    [InlineData("1,\"a \"b\" c\"", "write \"\" for a quotation mark")]
    [InlineData("1,x,y", "the line has 3 cells, but the header has 2")]
    public void A_mistake_in_a_template_row_is_reported_with_its_line(string row, string text) =>
        Assert.StartsWith($"Template.csv(2): {text}", Assert.Throws<MistakeException>(() => Expand(row)).Message);

    [Theory]
    [InlineData("a,\"b, \"\"c\"\", d\"", null)]
    [InlineData("a,b, c", "the line has 3 cells, but the header has 2")]
    [InlineData("a,\"b", "a quotation mark is not closed on its line")]
    [InlineData("a,\\nДа", null)]
    [InlineData("a,Дa", "\"Дa\" contains both Latin and Russian letters")]
    [InlineData("key_\u0430b,c", "\"\u0430b\" contains both Latin and Russian letters")]
    [InlineData("a,<color=warn>b</color>", null)]
    [InlineData("a,<color=warn>b", "each <color=...> needs one </color>")]
    [InlineData("a,<color=warn b</color>", "each <color=...> needs one </color>")]
    public void A_table_row_with_misplaced_punctuation_or_mixed_alphabets_is_reported(string row, string? text)
    {
        Mistake[] found = [.. TableChecker.Check("Texts.csv", $"Key,English\n\n{row}\n")];

        Assert.Equal(text is null ? [] : [3], found.Select(mistake => mistake.Line));
        Assert.All(found, mistake => Assert.StartsWith(text!, mistake.Text));
    }

    private static string Expand(string row) =>
        new GeneratedTable(new Template(new Sheet("Template.csv", "_For,Cell\n" + row), Curves).Expand()).Text;

    [Theory]
    [InlineData("Key,Russian\nlamp,\u041B\u0430\u043C\u043F\u0430", null, null)]
    [InlineData("Key,Russian\nlamp,\u00CB\u00E0\u00EC\u00EF\u00E0", "latin1", "(2): error CONTENT: the file is not encoded in UTF-8")]
    [InlineData("Key;Russian\nlamp;Lampa", null, "(1): error CONTENT: the cells are separated by semicolons")]
    [InlineData("", null, "(1): error CONTENT: the file is empty")]
    [InlineData("Key,Price,_note,_note,price\nlamp,1,a,b,2", null, "(1): error CONTENT: Price: the column appears twice")]
    public void A_table_with_a_wrong_encoding_separator_or_header_is_rejected(string text, string? encoding, string? expectedText)
    {
        string path = Path.GetTempFileName();
        List<Mistake> mistakes = [];
        File.WriteAllBytes(path, System.Text.Encoding.GetEncoding(encoding ?? "utf-8").GetBytes(text));

        if (TableText.Read(path, mistakes) is { } read) mistakes.AddRange(TableChecker.Check(path, read));
        File.Delete(path);

        Assert.Equal(expectedText is null, mistakes.Count == 0);
        if (expectedText is not null) Assert.Contains(expectedText, $"{mistakes.Single()}");
    }
}
