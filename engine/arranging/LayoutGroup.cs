using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Sizes and positions its children in four steps: measure widths, arrange along x, measure heights, arrange along y.</summary>
public abstract class LayoutGroup : Behaviour, ILayoutElement, ILayoutController
{
    private static readonly Vector2 UpperLeft = new(0, 1);

    private readonly List<RectTransform> cells = [];
    private Vector2 preferred;

    public Padding Padding { get; set => SetAndRelayout(ref field, value); }
    public Alignment ChildAlignment { get; set => SetAndRelayout(ref field, value); }

    int ILayoutElement.LayoutPriority => 0;
    bool ILayoutController.ControlsChildren => true;

    /// <summary>The active children that do not ignore the layout, in order.</summary>
    protected IReadOnlyList<RectTransform> Cells => cells;

    float ILayoutElement.PreferredSize(Axis axis) => preferred.Along(axis);

    void ILayoutController.Measure(Axis axis)
    {
        if (axis == Axis.Horizontal) Layout.CollectCells(Transform, cells);
        preferred = preferred.With(axis, Measure(axis));
    }

    void ILayoutController.Arrange(Axis axis) => Place(axis);

    /// <summary>The preferred size of the group, including its padding.</summary>
    protected abstract float Measure(Axis axis);

    protected abstract void Place(Axis axis);

    /// <summary>The available size inside the padding.</summary>
    protected float AvailableSize(Axis axis) => RectTransform.Rect.Size.Along(axis) - Padding.Along(axis);

    /// <summary>The distance from the left or top at which content of this size begins, according to padding and alignment.</summary>
    protected float StartOffset(Axis axis, float size) =>
        (axis == Axis.Horizontal ? Padding.Left : Padding.Top) + (AvailableSize(axis) - size) * ChildAlignment.ToShare().Along(axis);

    /// <summary>Sets a child's size and its distance from the left or top.</summary>
    protected static void PlaceChild(RectTransform child, Axis axis, float inset, float size)
    {
        child.AnchorMin = UpperLeft;
        child.AnchorMax = UpperLeft;
        child.SizeDelta = child.SizeDelta.With(axis, size);
        float position = axis == Axis.Horizontal ? inset + size * child.Pivot.X : -inset - size * (1 - child.Pivot.Y);
        child.AnchoredPosition = child.AnchoredPosition.With(axis, position);
    }
}
