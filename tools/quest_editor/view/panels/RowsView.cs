namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>A caption with a count, and below it a row for each item of a list.</summary>
public sealed class RowsView : BaseBindableBehaviour
{
    private readonly List<Component> rows = [];

    private TextLabel captionLabel = null!;
    private TextLabel? countLabel = null;

    public string Caption { get; set; } = "";

    /// <summary>What the caption says when there are no items. Without such words all of it vanishes.</summary>
    public string? CaptionOfNone { get; set; }

    /// <summary>Shows another list from now on.</summary>
    /// <param name="template">Hidden, where the rows are to stand.</param>
    public void Show<TItem, TRow>(IReadOnlyModelItemList<TItem> items, TRow template, Action<TRow, TItem> fill)
        where TItem : notnull where TRow : Component
    {
        Clear();
        Dictionary<TItem, TRow> byItem = [];
        BindToAddItem(items, Add, cached: false);
        BindToRemoveItem(items, Remove, cached: false);
        Count();

        void Add(TItem item)
        {
            byItem[item] = template.Clone(row => fill(row, item));
            rows.Add(byItem[item]);
            Count();
        }

        void Remove(TItem item)
        {
            if (!byItem.Remove(item, out TRow? row)) return;
            rows.Remove(row);
            row.Owner.Destroy();
            Count();
        }
    }

    public void Clear()
    {
        Unbind();
        rows.DestroyAll();
        Count();
    }

    private void Count()
    {
        captionLabel.Text = rows.Count > 0 ? Caption : CaptionOfNone;
        countLabel?.Text = rows.Count > 0 ? $"{rows.Count}" : "";
        Owner.SetActive(rows.Count > 0 || CaptionOfNone is not null);
    }
}
