using System.Reflection;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>Reads one property of a row from one cell.</summary>
internal abstract class ScalarColumn<TRow>(string title, CsvHeader header)
{
    private const string Step = "[CsvReader.FillFromDictionary]";

    public string Name { get; } = title.ToLowerInvariant();

    /// <summary>
    /// The column that contains the property, or null if the table does not have it. A missing column is an error only if the table has
    /// rows.
    /// </summary>
    protected CsvColumn? Column { get; } = header.Find(title);

    public abstract void Fill(TRow row, CsvLine line);

    protected Exception MissingColumn(CsvLine line) =>
        Error(
            line, new Fault(new Place(header.FileName, 1, title), "the column is missing"),
            $"{Step} <{typeof(TRow).FullName}> storage csv dont have column `{Name}`");

    protected Exception BadCell(CsvLine line, CsvColumn column, CellType type)
    {
        string cell = line[column.Index].ToString();
        return Error(
            line, new Fault(new Place(header.FileName, line.Number, column.Title), $"`{cell}` is not {type.Expected}"),
            $"{Step} <{typeof(TRow).FullName}> fail fo set value `{cell}` for key `{Name}` (expected {type.Expected})",
            type.Failure(cell, typeof(TRow).FullName!));
    }

    private ParsingDictionaryException Error(CsvLine line, Fault fault, string text, Exception? inner = null)
    {
        var cells = header.Columns.ToDictionary(column => column.Name, column => line[column.Index].ToString());
        return new ParsingDictionaryException(cells, fault.Place.Before(text), inner) { Fault = fault };
    }
}

/// <summary>Reads and stores values of one type without boxing or reflection, because some tables are long.</summary>
internal sealed class ScalarColumn<TRow, TValue>(PropertyInfo property, CsvHeader header, CellType<TValue> type)
    : ScalarColumn<TRow>(RowType.ColumnOf(property), header)
{
    private readonly Action<TRow, TValue> store = property.SetMethod!.CreateDelegate<Action<TRow, TValue>>();

    public override void Fill(TRow row, CsvLine line)
    {
        if (Column is not { } column) throw MissingColumn(line);
        if (!type.TryRead(line[column.Index], out TValue value)) throw BadCell(line, column, type);

        store(row, value);
    }
}
