/*
 * Stores the rows of chests and drop tables, and turns them into the drops that the UI shows.
 * Initialize fills all lists, and UpdateChestsDropInfos later replaces the rows of selected keys;
 * both raise OnDropUpdated at the end. The two queries compute their result from the current lists
 * on each call, so a listener has to query again after the event.
 */
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Drop;

public interface IChestContentDatabaseModel
{
    event Action OnDropUpdated;

    /// <summary>Returns one pool for each guaranteed drop, and one for each draw from a drop table.</summary>
    IReadOnlyList<IDropPool> GetChestDropPools(string chestKey);

    /// <summary>Returns the drops that are worth advertising, without duplicates. The most important one comes first.</summary>
    IReadOnlyList<IDropInfo> GetOrderedChestValuableDrops(string chestKey);
}

public interface IChestContentDatabaseModelInternal
{
    void UpdateChestsDropInfos(
        IEnumerable<string> keysToRemove, IEnumerable<IChestContent> newChestContent, IEnumerable<IChestContent> newDropTables);

    void Initialize(IEnumerable<IChestContent> chestContent, IEnumerable<IChestContent> dropTable, IEnumerable<IItem> itemDropInfos);
}

/// <summary>Contains the possible drops of each chest.</summary>
public sealed class ChestContentDatabaseModel : IChestContentDatabaseModel, IChestContentDatabaseModelInternal
{
    private List<IChestContent> chests = [];
    private List<IChestContent> dropTables = [];
    /// <summary>
    /// Used to find the item behind a drop key. UpdateChestsDropInfos does not extend this list, so
    /// a new row for an unknown item is left out by Describe.
    /// </summary>
    private List<IItem> samples = [];

    public event Action? OnDropUpdated;

    public void Initialize(IEnumerable<IChestContent> chestContent, IEnumerable<IChestContent> dropTable, IEnumerable<IItem> itemDropInfos)
    {
        chests = [.. chestContent];
        dropTables = [.. dropTable];
        samples = [.. itemDropInfos];
        OnDropUpdated?.Invoke();
    }

    public void UpdateChestsDropInfos(
        IEnumerable<string> keysToRemove, IEnumerable<IChestContent> newChestContent, IEnumerable<IChestContent> newDropTables)
    {
        HashSet<string> removed = [.. keysToRemove];
        // New rows are added without a check for their key. A changed chest must therefore also be
        // in keysToRemove, or its old and new rows are both kept.
        chests = [.. chests.Where(row => !removed.Contains(row.Key)), .. newChestContent];
        dropTables = [.. dropTables.Where(row => !removed.Contains(row.Key)), .. newDropTables];
        OnDropUpdated?.Invoke();
    }

    /// <summary>
    /// A drop table row with an Amount of 3 gives three pools with the same contents, and an Amount
    /// of 0 or less gives none. Math.Max is needed because Enumerable.Repeat throws on a negative
    /// count. Other rows give one pool whatever their Amount is.
    /// </summary>
    public IReadOnlyList<IDropPool> GetChestDropPools(string chestKey) =>
    [
        .. from row in chests
           where row.Key == chestKey
           from draw in Enumerable.Repeat(Possibilities(row), row.DropType == ItemDropType.DTable ? Math.Max(row.Amount, 0) : 1)
           let pool = new DropPool(Describe(draw))
           where pool.Pool.Any()
           select pool,
    ];

    /// <summary>
    /// The rank in the chest counts before the rank in a table. With item A at rank 2 and a table
    /// at rank 1 that holds B at 5 and C at 3, the order is C, B, A. Of equal drop keys, the first
    /// one stays.
    /// </summary>
    public IReadOnlyList<IDropInfo> GetOrderedChestValuableDrops(string chestKey) =>
    [
        .. Describe(Valuable(chests.Where(row => row.Key == chestKey))
            .SelectMany(row => Valuable(Possibilities(row)))
            .DistinctBy(row => row.DropKey)),
    ];

    private static IEnumerable<IChestContent> Valuable(IEnumerable<IChestContent> rows) =>
        rows.Where(row => row.PresentationImportance > 0).OrderBy(row => row.PresentationImportance);

    /// <summary>
    /// Opens one level only. A table inside a table is returned as a plain row, which
    /// DropInfoFactory rejects and Describe then skips.
    /// </summary>
    private IEnumerable<IChestContent> Possibilities(IChestContent row) =>
        row.DropType == ItemDropType.DTable ? dropTables.Where(entry => entry.Key == row.DropKey) : [row];

    private List<IDropInfo> Describe(IEnumerable<IChestContent> rows)
    {
        List<IDropInfo> drops = [];
        foreach (IChestContent row in rows)
        {
            try
            {
                drops.Add(DropInfoFactory.Create(row, samples));
            }
            catch (Exception failure) when (failure is NotSupportedException or ArgumentException)
            {
                // Some drops, for example heroes, cannot be shown in this list. The player must still see the other drops.
                Log.Warning($"A drop of {row.Key} is not shown: {failure.Message}");
            }
        }

        return drops;
    }
}
