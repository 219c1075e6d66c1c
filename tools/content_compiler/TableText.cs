
namespace Cinderlot.ContentCompiler;

/// <summary>Reads CSV files as spreadsheets save them.</summary>
internal static class TableText
{
    /// <returns>Null if the file is not encoded in UTF-8, because all Russian letters would be lost.</returns>
    public static string? Read(string path, List<Mistake> mistakes)
    {
        string text = Sheet.ReadText(path).ReplaceLineEndings("\n");
        int lost = text.IndexOf('\uFFFD');
        if (lost < 0) return text;

        mistakes.Add(new Mistake(path, 1 + text.AsSpan(0, lost).Count('\n'), "the file is not encoded in UTF-8. Save it as \"CSV UTF-8\""));
        return null;
    }
}
