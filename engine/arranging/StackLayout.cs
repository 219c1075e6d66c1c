namespace Cinderlot.Engine.Ui;

/// <summary>
/// Arranges its children one after another. Free space goes to children that can grow. If a row is too short, children without a given size
/// shrink.
/// </summary>
public abstract class StackLayout(Axis along) : LayoutGroup
{
    public float Spacing { get; set => SetAndRelayout(ref field, value); }

    /// <summary>Whether children without a given size become as wide as a column or as high as a row.</summary>
    public bool Stretch { get; set => SetAndRelayout(ref field, value); } = true;

    private float Gaps => Spacing * Math.Max(0, Cells.Count - 1);

    protected override float Measure(Axis axis)
    {
        float sum = 0, largest = 0;
        for (int i = 0; i < Cells.Count; i++)
        {
            // The size of a stretched child depends on the group, so only the child's content counts here.
            float size = IsStretched(Cells[i], axis) ? Layout.ContentSize(Cells[i], axis) : Layout.PreferredSize(Cells[i], axis);
            (sum, largest) = (sum + size, Math.Max(largest, size));
        }

        return Padding.Along(axis) + (axis == along ? sum + Gaps : largest);
    }

    protected override void Place(Axis axis)
    {
        if (axis == along)
        {
            PlaceInTurn(axis);
            return;
        }

        for (int i = 0; i < Cells.Count; i++)
        {
            float size = IsStretched(Cells[i], axis) ? AvailableSize(axis) : Layout.PreferredSize(Cells[i], axis);
            PlaceChild(Cells[i], axis, StartOffset(axis, size), size);
        }
    }

    private bool IsStretched(RectTransform cell, Axis axis) => axis != along && Stretch && Layout.IsResizable(cell, axis);

    // Whether a child may shrink if there is too little space. In a row, texts and nested layouts shrink if nothing defines their width. In
    // a column, all children keep their height, so that lists can be scrolled.
    private static bool IsSqueezable(RectTransform cell, Axis axis) =>
        axis == Axis.Horizontal && Layout.IsResizable(cell, axis) && Layout.ContentSize(cell, axis) >= 0;

    private void PlaceInTurn(Axis axis)
    {
        float preferred = Gaps, growing = 0, squeezable = 0;
        for (int i = 0; i < Cells.Count; i++)
        {
            float size = Layout.PreferredSize(Cells[i], axis);
            (preferred, growing) = (preferred + size, growing + Layout.FlexibleSize(Cells[i], axis));
            if (IsSqueezable(Cells[i], axis)) squeezable += size;
        }

        float spare = growing > 0 ? Math.Max(0, AvailableSize(axis) - preferred) : 0;
        float lack = Math.Clamp(preferred - AvailableSize(axis), 0, squeezable);
        float position = StartOffset(axis, preferred + spare - lack);
        for (int i = 0; i < Cells.Count; i++)
        {
            float size = Layout.PreferredSize(Cells[i], axis);
            if (spare > 0) size += spare * Layout.FlexibleSize(Cells[i], axis) / growing;
            if (lack > 0 && IsSqueezable(Cells[i], axis)) size -= lack * size / squeezable;
            PlaceChild(Cells[i], axis, position, size);
            position += size + Spacing;
        }
    }
}

/// <summary>Arranges its children in a row from left to right.</summary>
public class HorizontalLayout() : StackLayout(Axis.Horizontal);

/// <summary>Arranges its children in a column from top to bottom.</summary>
public class VerticalLayout() : StackLayout(Axis.Vertical);
