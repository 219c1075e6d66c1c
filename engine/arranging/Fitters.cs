using System.Numerics;

namespace Cinderlot.Engine.Ui;

/// <summary>Resizes its rectangle to the preferred size of its content, such as a text or a layout group.</summary>
public sealed class ContentFitter : Behaviour, ILayoutController
{
    public bool FitWidth { get; set => SetAndRelayout(ref field, value); }
    public bool FitHeight { get; set => SetAndRelayout(ref field, value); }

    bool ILayoutController.ControlsChildren => false;

    void ILayoutController.Measure(Axis axis) { }

    void ILayoutController.Arrange(Axis axis)
    {
        if (Fits(axis)) RectTransform.SetSize(axis, Math.Max(0, Layout.ContentSize(RectTransform, axis)));
    }

    internal bool Fits(Axis axis) => Enabled && (axis == Axis.Horizontal ? FitWidth : FitHeight);
}

/// <summary>Resizes its rectangle to the largest one with a given aspect ratio that fits into the parent.</summary>
public sealed class AspectFitter : Behaviour, ILayoutController
{
    /// <summary>Width divided by height.</summary>
    public float AspectRatio { get; set => SetAndRelayout(ref field, value); } = 1;

    bool ILayoutController.ControlsChildren => false;

    void ILayoutController.Measure(Axis axis) { }

    void ILayoutController.Arrange(Axis axis)
    {
        if (Transform.Parent is not RectTransform parent || AspectRatio is not > 0) return;
        Vector2 available = parent.Rect.Size;
        float width = Math.Min(available.X, available.Y * AspectRatio);

        // With the anchors at the parent's corners, the rectangle is fitted again whenever the parent changes.
        RectTransform rect = RectTransform;
        rect.AnchorMin = Vector2.Zero;
        rect.AnchorMax = Vector2.One;
        rect.AnchoredPosition = Vector2.Zero;
        rect.SizeDelta = new Vector2(width, width / AspectRatio) - available;
    }
}
