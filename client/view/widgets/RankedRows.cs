namespace Brassfold.Cinderlot.View;

/// <summary>
/// The rows of a list with the highest value at the top. Rows keep their positions while their values change, so that a click hits the
/// intended row. Only a few rows are created in each frame, the visible ones first. Otherwise, a long list would delay the opening of its
/// window.
/// </summary>
/// <param name="rank">Returns the value of an item, which may change.</param>
/// <param name="show">Creates the row of an item, or reuses one.</param>
/// <param name="hide">Removes a row that is no longer needed.</param>
public sealed class RankedRows<TItem, TRow>(Func<TItem, decimal> rank, Func<TItem, TRow> show, Action<TRow> hide)
    where TItem : notnull
    where TRow : Component
{
    private const int NewRowsPerFrame = 4;

    private readonly OrderedDictionary<TItem, TRow> rows = [];
    private readonly Dictionary<TItem, decimal> ranks = [];
    private readonly List<TItem> waiting = [];
    private bool isOutOfOrder;

    public IReadOnlyDictionary<TItem, TRow> Rows => rows;

    /// <summary>The rows, from top to bottom.</summary>
    public IEnumerable<TRow> SortedRows => rows.OrderByDescending(entry => ranks[entry.Key]).Select(entry => entry.Value);

    public bool IsComplete => waiting.Count == 0;

    public void Add(TItem item) => waiting.Add(item);

    public void Remove(TItem item)
    {
        if (waiting.Remove(item) || !rows.Remove(item, out TRow? row)) return;

        ranks.Remove(item);
        hide(row);
    }

    /// <summary>Sorts all rows by their current values.</summary>
    public void Reorder()
    {
        foreach (TItem item in rows.Keys) ranks[item] = rank(item);
        isOutOfOrder = true;
    }

    /// <summary>Creates the next missing rows. Must be called at the end of each frame in which the list is visible.</summary>
    public void Update()
    {
        if (waiting.Count > 0) CreateRows();
        if (!isOutOfOrder) return;

        isOutOfOrder = false;
        foreach (TRow row in SortedRows) row.Transform.MoveLast();
    }

    private void CreateRows()
    {
        foreach (TItem item in waiting.OrderByDescending(rank).Take(NewRowsPerFrame).ToArray())
        {
            waiting.Remove(item);
            ranks[item] = rank(item);
            rows.Add(item, show(item));
        }

        isOutOfOrder = true;
    }
}
