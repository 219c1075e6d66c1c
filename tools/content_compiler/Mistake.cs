namespace Cinderlot.ContentCompiler;

/// <summary>Something that a designer has to mend, and where it stands.</summary>
internal sealed record Mistake(string File, int Line, string Text)
{
    // Build tools and editors recognise this form and jump to the line.
    public override string ToString() => $"{File}({Line}): error CONTENT: {Text}";
}
