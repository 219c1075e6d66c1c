namespace Cinderlot.Engine.Ui;

/// <summary>Defines the size that a layout group gives its object. A negative size has no effect.</summary>
public sealed class LayoutElement : Behaviour, ILayoutElement
{
    /// <summary>Whether the layout group of the parent ignores the object.</summary>
    public bool IgnoreLayout { get; set => SetAndRelayout(ref field, value); }
    public float PreferredWidth { get; set => SetAndRelayout(ref field, value); } = -1;
    public float PreferredHeight { get; set => SetAndRelayout(ref field, value); } = -1;

    /// <summary>The object's part of the free space in a row or column, in proportion to the values of the other children.</summary>
    public float Grow { get; set => SetAndRelayout(ref field, value); }

    public int LayoutPriority => 1;

    public float PreferredSize(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    public float FlexibleSize(Axis axis) =>
        (axis == Axis.Horizontal ? Transform.Parent?.Get<HorizontalLayout>() is null : Transform.Parent?.Get<VerticalLayout>() is null)
            ? -1
            : Grow;
}
