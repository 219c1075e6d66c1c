using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Thrown if a data file exists but cannot be parsed.</summary>
public class ParsingException : IOException
{
    public ParsingException(Fault fault, Exception? inner = null) : base(fault.ToString(), inner) => Fault = fault;

    public ParsingException(string message, Exception? inner = null) : base(message, inner)
    {
    }

    public ParsingException(string format, params object?[] args) : this(null, format, args)
    {
    }

    public ParsingException(Exception? inner, string format, params object?[] args)
        : base(string.Format(CultureInfo.InvariantCulture, format, args), inner)
    {
    }

    /// <summary>The mistake with its place in the file, if this place is known.</summary>
    public Fault? Fault { get; init; }
}

/// <summary>
/// Thrown if a column is missing or one of its cells is unreadable. Properties that read several columns throw a <see
/// cref="ParsingException"/> instead.
/// </summary>
public sealed class ParsingDictionaryException(IReadOnlyDictionary<string, string> source, string message, Exception? inner = null)
    : ParsingException(message, inner)
{
    /// <summary>The cells of the line, by the lowercase names of their columns.</summary>
    /// <remarks>Part of the public API. The game itself does not use it.</remarks>
    public IReadOnlyDictionary<string, string> SourceDictionary => source;
}
