/*
 * Loads the two mission reward tables through one generic base class, which turns the table name
 * into the file name and applies the same drop checks to both.
 */
namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads a table of mission rewards. It must not contain drop tables.</summary>
public abstract class JobRewardReceiver<T>(string table) : FileReceiver<T>($"{table}.csv") where T : JobRewardRow, IContainDrop, new()
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (T row in Items.Where(row => row.DropType == ItemDropType.DTable))
            AddError(row.At(nameof(row.DropType)), $"DTable not available in {table}. Key '{row.DropKey}'. ");
        // Covers all rows, including those reported above, with missions as the drop source.
        ValidationHelper.ValidateTableWithDrop(Items, stuff, table, DropSources.Mission, AddError, AddBuildError);
    }
}

public sealed class JobsRewardItemsReceiver() : JobRewardReceiver<JobsRewardItems>("JobsRewardItems");

public sealed class JobRewardSpecialReceiver() : JobRewardReceiver<JobRewardSpecial>("JobRewardSpecial");
