namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the drop tables. A drop table must not refer to other drop tables.</summary>
public sealed class DropTableReceiver() : FileReceiver<DropTable>("DropTables.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (DropTable row in Items.Where(row => row.DropType == ItemDropType.DTable))
            AddError(row.At(nameof(row.DropType)), $"DTable element in DTable table, key - {row.Key}. ");
        foreach (IGrouping<string, DropTable> table in Items.GroupBy(row => row.Key).Where(table => table.All(row => row.Weight < 1)))
            AddBuildError(table.First().At(nameof(DropTable.Weight)), $"All weights of {table.Key} are 0. ");
        ValidationHelper.ValidateTableWithDrop(Items, stuff, "DropTable", DropSources.Chest, AddError, AddBuildError);
    }
}
