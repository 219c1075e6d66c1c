using System.Numerics;

namespace Cinderlot.Engine;

/// <summary>
/// A rectangle that is positioned relative to two anchors in its parent. The layout is updated before its position or size is read.
/// </summary>
public sealed class RectTransform : Transform
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 anchorMin = Middle;
    private Vector2 anchorMax = Middle;
    private Vector2 pivot = Middle;
    private Vector2 anchoredPosition;
    private Vector2 sizeDelta = new(100);
    private Vector2 size;
    private float depth;

    internal RectTransform() { }

    /// <summary>The lower left anchor, as fractions of the parent's width and height.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Reshape(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Reshape(ref anchorMax, value);
    }

    /// <summary>
    /// The point of the rectangle that defines its position and is the centre of rotation and scaling, as fractions of its width and
    /// height.
    /// </summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (Change(ref pivot, value)) NotifyRectChanged();
        }
    }

    /// <summary>
    /// The position of the pivot relative to the anchors. If the anchors differ, it is relative to the point between them that the
    /// fractions of <see cref="Pivot"/> define.
    /// </summary>
    public Vector2 AnchoredPosition
    {
        get => LaidOut().anchoredPosition;
        set => Change(ref anchoredPosition, value);
    }

    /// <summary>The size of the rectangle minus the distance between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => LaidOut().sizeDelta;
        set => Reshape(ref sizeDelta, value);
    }

    /// <summary>The rectangle in the object's own coordinates. The pivot is the origin.</summary>
    public Rect Rect => LaidOut().Box;

    public override Vector3 LocalPosition
    {
        get => new(LaidOut().AnchorPoint + anchoredPosition, depth);
        set
        {
            Change(ref depth, value.Z);
            AnchoredPosition = value.XY() - AnchorPoint;
        }
    }

    /// <summary>The bounds of the rectangle in the world.</summary>
    public Rect WorldRect => RectIn(null);

    internal bool IsQueuedForLayout { get; set; }

    /// <summary>
    /// Whether the layout file defines the width and the height. Rows and columns keep this size, unless a <see cref="Ui.LayoutElement"/>
    /// on the object defines another one.
    /// </summary>
    internal (bool Width, bool Height) IsSizeGiven { get; set; }

    private Rect Box => new(-pivot * size, size);
    private Rect ParentBox => Parent is RectTransform parent ? parent.Box : default;
    private Vector2 AnchorPoint => ParentBox.Min + ParentBox.Size * Vector2.Lerp(anchorMin, anchorMax, pivot);

    /// <summary>Sets the size on one axis, regardless of the anchors.</summary>
    public void SetSize(Axis axis, float value) =>
        SizeDelta = sizeDelta.With(axis, value - (ParentBox.Size * (anchorMax - anchorMin)).Along(axis));

    /// <summary>Makes the rectangle always as large as its parent.</summary>
    public void Stretch()
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        AnchoredPosition = Vector2.Zero;
        SizeDelta = Vector2.Zero;
    }

    public bool Overlaps(RectTransform other) => WorldRect.Overlaps(other.WorldRect);

    /// <summary>Returns the bounds of the rectangle in the coordinates of another object, or of the world if that is null.</summary>
    public Rect RectIn(Transform? space)
    {
        Rect box = Rect;
        return Rect.FromCorners(Point(box.Min.X, box.Min.Y), Point(box.Max.X, box.Max.Y))
            .Union(Rect.FromCorners(Point(box.Min.X, box.Max.Y), Point(box.Max.X, box.Min.Y)));

        Vector2 Point(float x, float y) => (space?.PointToLocal(Corner(x, y)) ?? Corner(x, y)).XY();
    }

    internal override void Join(Transform? parent)
    {
        base.Join(parent);
        UpdateSize();
    }

    internal override void InvalidateLayout() => Stage.Layout.Mark(this);

    internal override void CopyFrom(Transform source)
    {
        base.CopyFrom(source);
        var rect = (RectTransform)source;
        anchorMin = rect.anchorMin;
        anchorMax = rect.anchorMax;
        pivot = rect.pivot;
        anchoredPosition = rect.anchoredPosition;
        sizeDelta = rect.sizeDelta;
        depth = rect.depth;
        IsSizeGiven = rect.IsSizeGiven;
        UpdateSize();
    }

    private Vector3 Corner(float x, float y) => PointToWorld(new(x, y, 0));

    private RectTransform LaidOut()
    {
        Stage.Layout.Flush();
        return this;
    }

    private void Reshape(ref Vector2 slot, Vector2 value)
    {
        if (Change(ref slot, value)) UpdateSize();
    }

    private void UpdateSize()
    {
        if (Change(ref size, ParentBox.Size * (anchorMax - anchorMin) + sizeDelta)) NotifyRectChanged();
    }

    private void NotifyRectChanged()
    {
        InvalidateLayout();
        foreach (Component component in Owner.ComponentSpan) component.OnRectChanged();
        foreach (Transform child in ChildSpan) (child as RectTransform)?.UpdateSize();
    }
}
