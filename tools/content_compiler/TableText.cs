using System.Text;

namespace Cinderlot.ContentCompiler;

/// <summary>Reads what a spreadsheet has saved.</summary>
internal static class TableText
{
    private static readonly UTF8Encoding Strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    /// <returns>Null for a file in a code page of its own: read as UTF-8, all its Russian would be lost.</returns>
    public static string? Read(string path, List<Mistake> mistakes)
    {
        byte[] bytes = File.ReadAllBytes(path);
        try
        {
            return Strict.GetString(bytes).TrimStart('\uFEFF').ReplaceLineEndings("\n");
        }
        catch (DecoderFallbackException fault)
        {
            int line = 1 + bytes.AsSpan(0, fault.Index).Count((byte)'\n');
            mistakes.Add(new Mistake(path, line, "this is not UTF-8; save the file as \"CSV UTF-8\""));
            return null;
        }
    }
}
