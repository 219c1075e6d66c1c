namespace Cinderlot.ContentCompiler;

/// <summary>Something that a designer has to mend or, if it is harmless, to know, and where it stands.</summary>
internal sealed record Mistake(string File, int Line, string Text, bool IsHarmless = false)
{
    /// <summary>The header above the cell. Empty where the whole line, or no table, is meant.</summary>
    public string Column { get; init; } = "";

    // Build tools and editors recognise this form and jump to the line.
    public override string ToString() => $"{File}({Line}): {(IsHarmless ? "warning" : "error")} CONTENT: {(Column == "" ? "" : Column + ": ")}{Text}";
}
