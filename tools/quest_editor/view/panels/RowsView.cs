namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

/// <summary>Shows a caption and a row for each item. If the layout contains a label for it, also shows the number of items.</summary>
public sealed class RowsView : BaseBindableBehaviour
{
    private readonly List<Component> rows = [];

    private TextLabel captionLabel = null!;
    private TextLabel? countLabel = null;

    public string Caption { get; set; } = "";

    /// <summary>The caption of an empty list. If it is null, an empty list is hidden.</summary>
    public string? CaptionOfNone { get; set; }

    /// <summary>Shows the items of this list instead of those of the previous one.</summary>
    /// <param name="template">The hidden template for the rows. They are added to its parent.</param>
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
