namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>A cell that names one value of an enumeration, or gives its number.</summary>
internal sealed class EnumCellType<T>(bool ignoreCase)
    : CellType<T>(Describe(ignoreCase), (cell, out value) => TryName(cell, ignoreCase, out value))
    where T : struct, Enum
{
    public override Exception Failure(string cell, string tableName) =>
        new ParsingException(base.Failure(cell, tableName), "Cant parse enum {0} in tabble {1}", cell, tableName);

    // The platform would take "Uncommon,Rare" for a set of flags and make Epic of it.
    private static bool TryName(ReadOnlySpan<char> cell, bool ignoreCase, out T value) =>
        Enum.TryParse(cell, ignoreCase, out value) && !cell.Contains(',');

    private static string Describe(bool ignoreCase) => $"{(ignoreCase ? "" : "exactly ")}one of {string.Join(", ", Enum.GetNames<T>())}";
}
