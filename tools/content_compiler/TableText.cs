
namespace Cinderlot.ContentCompiler;

/// <summary>Reads what a spreadsheet has saved.</summary>
internal static class TableText
{
    /// <returns>Null for a file in a code page of its own: all its Russian would be lost.</returns>
    public static string? Read(string path, List<Mistake> mistakes)
    {
        string text = Sheet.ReadText(path).ReplaceLineEndings("\n");
        int lost = text.IndexOf('\uFFFD');
        if (lost < 0) return text;

        mistakes.Add(new Mistake(path, 1 + text.AsSpan(0, lost).Count('\n'), "this is not UTF-8; save the file as \"CSV UTF-8\""));
        return null;
    }
}
