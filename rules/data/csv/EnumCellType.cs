namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A cell that names one value of an enumeration, or gives its number.</summary>
internal sealed class EnumCellType<T>(bool ignoreCase) : CellType<T>(Describe(ignoreCase), CreateParser(ignoreCase)) where T : struct, Enum
{
    public override Exception Failure(string cell, string tableName) =>
        new ParsingException(base.Failure(cell, tableName), "Cant parse enum {0} in tabble {1}", cell, tableName);

    private static CellParser<T> CreateParser(bool ignoreCase)
    {
        // The platform tries the names one by one, which is the dearest part of reading a long table.
        T[] values = Enum.GetValues<T>();
        var indexOfName = Enum.GetNames<T>().Index().ToDictionary(name => name.Item, name => name.Index, StringComparer.Ordinal)
            .GetAlternateLookup<ReadOnlySpan<char>>();

        return (cell, out value) =>
        {
            if (indexOfName.TryGetValue(cell, out int index))
            {
                value = values[index];
                return true;
            }

            // It would also take "Uncommon,Rare" for a set of flags and make Epic of it.
            return Enum.TryParse(cell, ignoreCase, out value) && !cell.Contains(',');
        };
    }

    private static string Describe(bool ignoreCase) => $"{(ignoreCase ? "" : "exactly ")}one of {string.Join(", ", Enum.GetNames<T>())}";
}
