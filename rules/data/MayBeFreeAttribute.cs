using System.Reflection;
using Zelkor.ZelkorLib.Data.Storage;

namespace Brassfold.Cinderlot.Lib.Storage;

/// <summary>The price may be 0. The game reads an empty cell so too, but the build takes it for a forgotten price.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class MayBeFreeAttribute : Attribute
{
    internal static IEnumerable<Fault> FindForgotten(IDataReceiver table, IStorage storage)
    {
        string[] prices =
        [
            .. from property in RowType.PropertiesOf(table.RowType)
               where property.IsDefined(typeof(MayBeFreeAttribute))
               select RowType.ColumnOf(property),
        ];
        if (prices.Length == 0) yield break;

        var line = new CsvLine(storage.GetFile(table.FileName).ReadString());
        line.MoveNext();
        var header = new CsvHeader(line, table.FileName);
        CsvColumn[] columns = [.. prices.Select(header.Find).OfType<CsvColumn>()];
        while (line.MoveNext())
        {
            foreach (CsvColumn column in columns.Where(column => !line.IsBlank && line[column.Index].IsEmpty))
                yield return new Fault(new Place(table.FileName, line.Number, column.Title), "there is no price. Write 0 if it is free. ");
        }
    }
}
