namespace Brassfold.Cinderlot.View;

/// <summary>
/// The rows of a list with the highest value on top. They keep their places while values change, so that no press hits another
/// row than the one meant. A few are made in each frame, those in sight first: a full list would otherwise hold up the frame in
/// which it opens.
/// </summary>
/// <param name="rank">The value of an item, which may change.</param>
/// <param name="show">Makes the row of an item, or takes one that rests.</param>
/// <param name="hide">Puts a row away that is needed no longer.</param>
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

    /// <summary>From top to bottom.</summary>
    public IEnumerable<TRow> FromTop => rows.OrderByDescending(entry => ranks[entry.Key]).Select(entry => entry.Value);

    public bool IsComplete => waiting.Count == 0;

    public void Add(TItem item) => waiting.Add(item);

    public void Remove(TItem item)
    {
        if (waiting.Remove(item) || !rows.Remove(item, out TRow? row)) return;

        ranks.Remove(item);
        hide(row);
    }

    /// <summary>Ranks all items anew.</summary>
    public void Reorder()
    {
        foreach (TItem item in rows.Keys) ranks[item] = rank(item);
        isOutOfOrder = true;
    }

    /// <summary>To be called late in each frame in which the list can be seen.</summary>
    public void Update()
    {
        if (waiting.Count > 0) ShowBestOfWaiting();
        if (!isOutOfOrder) return;

        isOutOfOrder = false;
        foreach (TRow row in FromTop) row.Transform.MoveLast();
    }

    private void ShowBestOfWaiting()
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
