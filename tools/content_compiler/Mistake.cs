namespace Cinderlot.ContentCompiler;

/// <summary>An error or, if <see cref="IsWarning"/> is set, a warning for a designer, with its position.</summary>
internal sealed record Mistake(string File, int Line, string Text, bool IsWarning = false)
{
    /// <summary>The header of the column. Empty if it is not known, or if the mistake does not concern a single column.</summary>
    public string Column { get; init; } = "";

    // Build tools and editors recognise this format and open the file at this line.
    public override string ToString() =>
        $"{File}({Line}): {(IsWarning ? "warning" : "error")} CONTENT: {(Column == "" ? "" : Column + ": ")}{Text}";
}
