namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Where a cell stands, so that an error can send the designer there.</summary>
public readonly record struct Place(string File, int Line, string Column)
{
    /// <summary>Puts the place before a message. A row that was made in code stands nowhere and adds nothing.</summary>
    public string Before(string message) => Line == 0 ? message : $"{this}: {message}";

    public override string ToString() => File == "" ? $"line {Line}, {Column}" : $"{File}:{Line}, {Column}";
}
