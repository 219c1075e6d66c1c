using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Parses the text of a cell as a value of one type.</summary>
internal abstract class CellType(string expected)
{
    private const string DateForm = "a date such as 2031-12-24";
    private const NumberStyles NoExponent = NumberStyles.Float & ~NumberStyles.AllowExponent;
    private const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    private static readonly ConcurrentDictionary<Type, CellType> Known = new();

    /// <summary>A description of valid cells for error messages, such as "a whole number".</summary>
    public string Expected => expected;

    /// <summary>
    /// Returns the parser for single cells of this type. It reads an empty number as 0 and ignores the case of enumeration members.
    /// </summary>
    public static CellType Of(Type type) => Known.GetOrAdd(type, Create);

    /// <summary>
    /// Returns the parser for cells that are part of a list, or null if lists do not support the type. For numbers, flags and enumerations,
    /// it is stricter than the parser for single cells.
    /// </summary>
    public static CellType? OfListElement(Type type)
    {
        if (type.IsEnum) return new EnumCellType(type, ignoreCase: false);
        if (type == typeof(string)) return Of(type);
        if (type == typeof(int)) return new CellType<int>("a whole number", TryInt);
        if (type == typeof(float)) return new CellType<float>("a number", TryFloat);
        if (type == typeof(bool)) return new CellType<bool>("true or false", bool.TryParse);
        if (IsTextList(type)) return Always(cell => CsvReader.SplitCsvLine(cell.ToString()).ToList());
        return null;
    }

    /// <summary>
    /// Returns the stricter parser that only the build uses, or null if the build reads cells of this type in the same way as the host.
    /// </summary>
    public static CellType? ForBuild(Type type)
    {
        if (type == typeof(bool)) return new CellType<bool>("true or false", TryPlainFlag, emptyIsDefault: true);
        if (type == typeof(DateTime)) return new CellType<DateTime>(DateForm, TryPlainDate);
        return null;
    }

    public abstract bool TryParse(ReadOnlySpan<char> cell, [NotNullWhen(true)] out object? value);

    /// <summary>Creates a column that reads cells of this type and stores them in the given property of each row.</summary>
    public abstract ScalarColumn<TRow> ColumnOf<TRow>(PropertyInfo property, CsvHeader header);

    /// <summary>Creates the exception for a cell that cannot be parsed.</summary>
    public virtual Exception Failure(string cell, string tableName) => new FormatException($"`{cell}` is not {Expected}");

    private static CellType Create(Type type)
    {
        if (type.IsEnum) return new EnumCellType(type, ignoreCase: true);
        if (type == typeof(string)) return new CellType<string>("any text", TryText);
        if (type == typeof(bool)) return Always(cell => bool.TryParse(cell, out bool flag) ? flag : cell is "1");
        if (type == typeof(int)) return new CellType<int>("a whole number", TryInt, emptyIsDefault: true);
        if (type == typeof(float)) return new CellType<float>("a number such as 1.5", TryFloat, emptyIsDefault: true);
        if (type == typeof(decimal))
            return new CellType<decimal>("a number such as 1.5, without exponent", TryDecimal, emptyIsDefault: true);
        if (type == typeof(DateTime)) return new CellType<DateTime>(DateForm, TryDate);
        if (type == typeof(List<string>)) return Always(SplitAtCommas);
        if (type == typeof(IReadOnlyList<string>)) return Always<IReadOnlyList<string>>(SplitAtCommas);
        throw new NotSupportedException($"A table cell cannot contain the type {type}");
    }

    private static bool IsTextList(Type type) => type == typeof(List<string>) || type == typeof(IReadOnlyList<string>);

    private static CellType<T> Always<T>(Func<ReadOnlySpan<char>, T> read) => new("any text", (cell, out value) =>
    {
        value = read(cell);
        return true;
    });

    private static List<string> SplitAtCommas(ReadOnlySpan<char> cell) =>
        [.. cell.ToString().Split(',', StringSplitOptions.RemoveEmptyEntries)];

    private static bool TryText(ReadOnlySpan<char> cell, out string value)
    {
        value = cell.ToString();
        return true;
    }

    private static bool TryInt(ReadOnlySpan<char> cell, out int value) =>
        int.TryParse(cell, NumberStyles.Integer, NumberFormatInfo.InvariantInfo, out value);

    private static bool TryFloat(ReadOnlySpan<char> cell, out float value) =>
        float.TryParse(cell, NumberStyles.Float, NumberFormatInfo.InvariantInfo, out value);

    private static bool TryDecimal(ReadOnlySpan<char> cell, out decimal value) =>
        decimal.TryParse(cell, NoExponent, NumberFormatInfo.InvariantInfo, out value);

    private static bool TryDate(ReadOnlySpan<char> cell, out DateTime value) =>
        DateTime.TryParse(cell, CultureInfo.InvariantCulture, Utc, out value);

    // Accepts only 1, 0, true and false. Hosts read any other word as false, which hides typos.
    private static bool TryPlainFlag(ReadOnlySpan<char> cell, out bool value)
    {
        value = cell is "1";
        return value || cell is "0" || bool.TryParse(cell, out value);
    }

    // Accepts only dates such as 2031-12-24, with or without a time. Hosts also accept other formats, but would read 01.05. as the fifth of
    // January.
    private static bool TryPlainDate(ReadOnlySpan<char> cell, out DateTime value) =>
        TryDate(cell, out value)
        && DateOnly.TryParseExact(
            cell.ToString().Split(' ', 'T')[0], "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _);
}

internal delegate bool CellParser<T>(ReadOnlySpan<char> cell, out T value);

/// <summary>Parses cells of the type <typeparamref name="T"/>. <see cref="TryRead"/> does not box their values.</summary>
internal class CellType<T>(string expected, CellParser<T> parse, bool emptyIsDefault = false) : CellType(expected)
{
    public bool TryRead(ReadOnlySpan<char> cell, out T value)
    {
        value = default!;
        return (emptyIsDefault && cell.IsEmpty) || parse(cell, out value);
    }

    public override ScalarColumn<TRow> ColumnOf<TRow>(PropertyInfo property, CsvHeader header) =>
        new ScalarColumn<TRow, T>(property, header, this);

    public override bool TryParse(ReadOnlySpan<char> cell, [NotNullWhen(true)] out object? value)
    {
        value = TryRead(cell, out T typed) ? typed : null;
        return value is not null;
    }
}
