using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Sizes and places its children, in four passes: measure widths, place along x, measure heights, place along y.</summary>
public abstract class LayoutGroup : Behaviour, ILayoutElement, ILayoutController
{
    private static readonly Vector2 UpperLeft = new(0, 1);

    private readonly List<RectTransform> cells = [];
    private Vector2 preferred;

    public Padding Padding { get; set => SetAndRelayout(ref field, value); }
    public Alignment ChildAlignment { get; set => SetAndRelayout(ref field, value); }

    int ILayoutElement.LayoutPriority => 0;
    bool ILayoutController.ControlsChildren => true;

    /// <summary>The active children that do not ignore the layout, in their order.</summary>
    protected IReadOnlyList<RectTransform> Cells => cells;

    float ILayoutElement.PreferredSize(Axis axis) => preferred.Along(axis);

    void ILayoutController.Measure(Axis axis)
    {
        if (axis == Axis.Horizontal) Layout.CollectCells(Transform, cells);
        preferred = preferred.With(axis, Measure(axis));
    }

    void ILayoutController.Arrange(Axis axis) => Place(axis);

    /// <summary>The size that the group wants, padding included.</summary>
    protected abstract float Measure(Axis axis);

    protected abstract void Place(Axis axis);

    /// <summary>The room within the padding.</summary>
    protected float Room(Axis axis) => RectTransform.Rect.Size.Along(axis) - Padding.Along(axis);

    /// <summary>Where something of this size begins, from the left or the top, as padding and alignment say.</summary>
    protected float StartOffset(Axis axis, float size) =>
        (axis == Axis.Horizontal ? Padding.Left : Padding.Top) + (Room(axis) - size) * ChildAlignment.ToShare().Along(axis);

    /// <summary>Gives a child its size and its distance from the left or the top.</summary>
    protected static void PlaceChild(RectTransform child, Axis axis, float inset, float size)
    {
        child.AnchorMin = UpperLeft;
        child.AnchorMax = UpperLeft;
        child.SizeDelta = child.SizeDelta.With(axis, size);
        float position = axis == Axis.Horizontal ? inset + size * child.Pivot.X : -inset - size * (1 - child.Pivot.Y);
        child.AnchoredPosition = child.AnchoredPosition.With(axis, position);
    }
}
