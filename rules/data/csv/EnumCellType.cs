using System.Diagnostics.CodeAnalysis;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A cell that contains a member of an enumeration, by name or number.</summary>
/// <remarks>
/// It parses all enumerations as integers. Otherwise the runtime would compile the parser for each enumeration when the game starts.
/// </remarks>
internal sealed class EnumCellType(Type type, bool ignoreCase) : CellType<int>(Describe(type, ignoreCase), CreateParser(type, ignoreCase))
{
    public override bool TryParse(ReadOnlySpan<char> cell, [NotNullWhen(true)] out object? value)
    {
        value = TryRead(cell, out int number) ? Enum.ToObject(type, number) : null;
        return value is not null;
    }

    public override Exception Failure(string cell, string tableName) =>
        new ParsingException(base.Failure(cell, tableName), "Cant parse enum {0} in tabble {1}", cell, tableName);

    private static CellParser<int> CreateParser(Type type, bool ignoreCase)
    {
        // Creates a lookup table, because Enum.TryParse compares the names one by one, which is too slow for long tables.
        var values = (int[])Enum.GetValuesAsUnderlyingType(type);
        var valueOfName = Enum.GetNames(type).Zip(values).ToDictionary(StringComparer.Ordinal).GetAlternateLookup<ReadOnlySpan<char>>();

        return (cell, out value) =>
        {
            if (valueOfName.TryGetValue(cell, out value)) return true;

            // Rejects cells with a comma, because Enum.TryParse would read "Uncommon,Rare" as a combination of flags, whose value is
            // Epic.
            bool isNamed = Enum.TryParse(type, cell, ignoreCase, out object? named) && !cell.Contains(',');
            value = isNamed ? (int)named! : 0;
            return isNamed;
        };
    }

    private static string Describe(Type type, bool ignoreCase) =>
        $"{(ignoreCase ? "" : "exactly ")}one of {string.Join(", ", Enum.GetNames(type))}";
}
