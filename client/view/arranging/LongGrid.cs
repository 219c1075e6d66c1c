using System.Numerics;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// A grid of any length within a list. Only the cells in sight exist, so that a thousand things cost no more than a screenful.
/// </summary>
public sealed class LongGrid : BaseBindableBehaviour, ILayoutElement
{
    // The flags and shadows of a cell reach beyond it.
    private const float Reach = 40;

    // A screenful at once would hold up the frame in which it opens; the rest follows in the next.
    private const int MostNewCells = 36;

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

    /// <summary>Replaces the contents; what stays in sight keeps its cell.</summary>
    public void Show(IEnumerable<ICellContentBaseViewModel> contents)
    {
        this.contents = [.. contents];
        shown = null;
        SetAndRelayout(ref rows, (this.contents.Length + Columns - 1) / Columns);

        // A new grid has no late step of its own in the frame in which it is made.
        Stage.BeforeDrawing(FillSight);
    }

    /// <summary>Null for what is out of sight.</summary>
    public CellContentView? CellOf(ICellContentBaseViewModel content) => cells.GetValueOrDefault(content);

    /// <summary>Scrolls to a thing. Its cell is there from the next frame on; until then this returns null.</summary>
    public CellContentView? ScrollTo(ICellContentBaseViewModel content)
    {
        if (Array.IndexOf(contents, content) is var index and >= 0)
        {
            var corner = new Vector2(index % Columns * Step + RectTransform.Rect.Min.X, RectTransform.Rect.Max.Y - index / Columns * Step);
            GetInParents<ScrollView>()?.Reveal(RectTransform, Rect.FromCorners(corner, corner + new Vector2(CellSize, -CellSize)));
        }

        return CellOf(content);
    }

    protected override void OnLateFrame() => FillSight();

    private void FillSight()
    {
        if (!this.Exists() || !IsActiveInCanvas || FindSight() is var sight && sight.Equals(shown)) return;

        shown = sight;
        ICellContentBaseViewModel[] seen = contents[sight];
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
                if (++made > MostNewCells) break;
                cells[content] = cell = cellContentTemplate.Show(content, Transform);
            }

            Place(cell.RectTransform, sight.Start.Value + index);
        }

        if (made > MostNewCells) shown = null;
    }

    private Range FindSight()
    {
        Rect sight = Viewport.RectIn(Transform);
        float top = RectTransform.Rect.Max.Y;
        return At(MathF.Floor((top - sight.Max.Y - Reach) / Step))..At(MathF.Ceiling((top - sight.Min.Y + Reach) / Step));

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
