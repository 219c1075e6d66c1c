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
            .. RowType.PropertiesOf(table.RowType).Where(property => property.IsDefined(typeof(MayBeFreeAttribute))).Select(RowType.ColumnOf),
        ];
        if (prices.Length == 0) yield break;

        var line = new CsvLine(storage.GetFile(table.FileName).ReadString());
        line.MoveNext();
        var header = new CsvHeader(line, table.FileName);
        CsvColumn[] columns = [.. prices.Select(header.Find).OfType<CsvColumn>()];
        while (line.MoveNext())
            foreach (CsvColumn column in columns)
                if (!line.IsBlank && line[column.Index].IsEmpty)
                    yield return new Fault(new Place(table.FileName, line.Number, column.Title), "there is no price. Write 0 for what is free. ");
    }
}
