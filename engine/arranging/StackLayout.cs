namespace Cinderlot.Engine.Ui;

/// <summary>
/// Sets its children one after another. Room left over goes to those that grow; those without a given size make up a lack.
/// </summary>
public abstract class StackLayout(Axis along) : LayoutGroup
{
    public float Spacing { get; set => SetAndRelayout(ref field, value); }

    /// <summary>Makes the children without a given size as broad as the group.</summary>
    public bool Stretch { get; set => SetAndRelayout(ref field, value); } = true;

    private float Gaps => Spacing * Math.Max(0, Cells.Count - 1);

    protected override float Measure(Axis axis)
    {
        float sum = 0, largest = 0;
        for (int i = 0; i < Cells.Count; i++)
        {
            // A stretched child is as large as the group, so only its content counts for the size that the group asks for.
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
            float size = IsStretched(Cells[i], axis) ? Room(axis) : Layout.PreferredSize(Cells[i], axis);
            PlaceChild(Cells[i], axis, StartOffset(axis, size), size);
        }
    }

    private bool IsStretched(RectTransform cell, Axis axis) => axis != along && Stretch && Layout.IsPliable(cell, axis);

    // Texts shrink or are cut in a row that is too short; a column that is too short overflows, as the content of a list does.
    private static bool IsSqueezable(RectTransform cell, Axis axis) =>
        axis == Axis.Horizontal && Layout.IsPliable(cell, axis) && Layout.ContentSize(cell, axis) >= 0;

    private void PlaceInTurn(Axis axis)
    {
        float wanted = Gaps, growing = 0, squeezable = 0;
        for (int i = 0; i < Cells.Count; i++)
        {
            float size = Layout.PreferredSize(Cells[i], axis);
            (wanted, growing) = (wanted + size, growing + Layout.FlexibleSize(Cells[i], axis));
            if (IsSqueezable(Cells[i], axis)) squeezable += size;
        }

        float spare = growing > 0 ? Math.Max(0, Room(axis) - wanted) : 0;
        float lack = Math.Clamp(wanted - Room(axis), 0, squeezable);
        float position = StartOffset(axis, wanted + spare - lack);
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

/// <summary>A row, from left to right.</summary>
public class HorizontalLayout() : StackLayout(Axis.Horizontal);

/// <summary>A column, from top to bottom.</summary>
public class VerticalLayout() : StackLayout(Axis.Vertical);
