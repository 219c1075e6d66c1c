namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The position of a table cell, for error messages.</summary>
public readonly record struct Place(string File, int Line, string Column)
{
    /// <summary>
    /// Returns the message with the position in front of it. A row created in code has no position, so its message stays unchanged.
    /// </summary>
    public string Before(string message) => Line == 0 ? message : $"{this}: {message}";

    public override string ToString() => File == "" ? $"line {Line}, {Column}" : $"{File}:{Line}, {Column}";
}
