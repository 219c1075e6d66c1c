using System.Reflection;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>
/// Finds table cells that a host reads differently than the designer probably meant. Hosts still accept them, but the build fails.
/// </summary>
internal static class AmbiguousCells
{
    public static IEnumerable<Fault> Find(IDataReceiver table, IStorage storage)
    {
        var line = new CsvLine(storage.GetFile(table.FileName).ReadString());
        line.MoveNext();
        var header = new CsvHeader(line, table.FileName);
        (CsvColumn Column, Func<string, string?> FindMistake)[] checks =
        [
            .. from property in RowType.MappedPropertiesOf(table.RowType)
               let check = CheckOf(property.Property)
               let column = header.Find(RowType.ColumnOf(property.Property))
               where check is not null && column is not null
               select (column, check),
        ];

        while (checks.Length > 0 && line.MoveNext())
        {
            if (line.IsBlank) continue;

            foreach ((CsvColumn column, Func<string, string?> findMistake) in checks)
            {
                if (findMistake(line[column.Index].ToString()) is { } mistake)
                    yield return new Fault(new Place(table.FileName, line.Number, column.Title), mistake) { FailsOnlyBuild = true };
            }
        }
    }

    private static Func<string, string?>? CheckOf(PropertyInfo property)
    {
        if (property.IsDefined(typeof(MayBeFreeAttribute)))
            return cell => cell == "" ? "there is no price. Write 0 if it is free. " : null;
        if (CellType.ForBuild(property.PropertyType) is { } type)
            return cell => type.TryParse(cell, out _) ? null : $"`{cell}` is not {type.Expected}";
        return null;
    }
}
