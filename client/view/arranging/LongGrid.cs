using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// A grid within a scrolling list. It creates only the visible cells, so that a grid with a thousand items opens as fast as a short one.
/// </summary>
public sealed class LongGrid : BaseBindableBehaviour, ILayoutElement
{
    // Badges and shadows extend beyond their cell by less than this distance, in UI units.
    private const float Overhang = 40;

    // The maximum number of cells that one call of ShowVisibleCells creates. Creating all visible cells at once would delay the frame in
    // which a window opens.
    private const int MaxNewCells = 36;

    private readonly Dictionary<ICellContentBaseViewModel, CellContentView> cells = [];
    private CellContentView cellContentTemplate = null!;
    private ICellContentBaseViewModel[] contents = [];
    private Range? shown;
    private int rows;

    public float CellSize { get; set; } = 150;

    public float Spacing { get; set; } = 16;

    public int Columns { get; set; } = 6;

    int ILayoutElement.LayoutPriority => 0;

    private float Step => CellSize + Spacing;

    private RectTransform Viewport => GetInParents<RectMask>()!.RectTransform;

    float ILayoutElement.PreferredSize(Axis axis) => axis == Axis.Horizontal ? -1 : Math.Max(0, rows * Step - Spacing);

    /// <summary>Replaces the contents. Items that remain visible keep their cells.</summary>
    public void Show(IEnumerable<ICellContentBaseViewModel> contents)
    {
        this.contents = [.. contents];
        shown = null;
        SetAndRelayout(ref rows, (this.contents.Length + Columns - 1) / Columns);

        // Show the new cells in this frame. OnLateFrame may run only in the next one, for example if the grid has just been created.
        Stage.BeforeDrawing(ShowVisibleCells);
    }

    /// <summary>Returns the cell of an item, or null if the item has no cell at the moment.</summary>
    public CellContentView? CellOf(ICellContentBaseViewModel content) => cells.GetValueOrDefault(content);

    /// <summary>Scrolls to an item and returns its cell, or null if the cell does not exist yet.</summary>
    public CellContentView? ScrollTo(ICellContentBaseViewModel content)
    {
        if (Array.IndexOf(contents, content) is var index and >= 0)
        {
            var corner = new Vector2(index % Columns * Step + RectTransform.Rect.Min.X, RectTransform.Rect.Max.Y - index / Columns * Step);
            GetInParents<ScrollView>()?.Reveal(RectTransform, Rect.FromCorners(corner, corner + new Vector2(CellSize, -CellSize)));
        }

        return CellOf(content);
    }

    protected override void OnLateFrame() => ShowVisibleCells();

    private void ShowVisibleCells()
    {
        if (!this.Exists() || !IsActiveInCanvas || FindVisibleRange() is var range && range.Equals(shown)) return;

        shown = range;
        ICellContentBaseViewModel[] seen = contents[range];
        foreach (ICellContentBaseViewModel gone in cells.Keys.Except(seen).ToArray())
        {
            cells.Remove(gone, out CellContentView? cell);
            cell!.Owner.Destroy();
        }

        int made = 0;
        foreach ((int index, ICellContentBaseViewModel content) in seen.Index())
        {
            if (!cells.TryGetValue(content, out CellContentView? cell))
            {
                if (++made > MaxNewCells) break;
                cells[content] = cell = cellContentTemplate.Show(content, Transform);
            }

            Place(cell.RectTransform, range.Start.Value + index);
        }

        if (made > MaxNewCells) shown = null;
    }

    private Range FindVisibleRange()
    {
        Rect range = Viewport.RectIn(Transform);
        float top = RectTransform.Rect.Max.Y;
        return At(MathF.Floor((top - range.Max.Y - Overhang) / Step))..At(MathF.Ceiling((top - range.Min.Y + Overhang) / Step));

        int At(float row) => Math.Clamp((int)row * Columns, 0, contents.Length);
    }

    private void Place(RectTransform cell, int index)
    {
        cell.AnchorMin = new(0, 1);
        cell.AnchorMax = new(0, 1);
        cell.SizeDelta = new Vector2(CellSize);
        cell.AnchoredPosition = new Vector2(index % Columns, -(index / Columns)) * Step + new Vector2(CellSize, -CellSize) / 2;
    }
}
