using System.Globalization;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A data file cannot be read.</summary>
public class ParsingException : Exception
{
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
}

/// <summary>A line of a table cannot be read.</summary>
public sealed class ParsingDictionaryException(IReadOnlyDictionary<string, string> source, string message, Exception? inner = null)
    : ParsingException(message, inner)
{
    /// <summary>The cells of the line by the lower-cased names of their columns.</summary>
    public IReadOnlyDictionary<string, string> SourceDictionary => source;
}
