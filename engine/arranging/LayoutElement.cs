namespace Cinderlot.Engine.Ui;

/// <summary>Defines the size that a layout group gives its object. If a size is negative, the size of the content is used.</summary>
public sealed class LayoutElement : Behaviour, ILayoutElement
{
    /// <summary>Whether the layout group of the parent ignores the object.</summary>
    public bool IgnoreLayout { get; set => SetAndRelayout(ref field, value); }
    public float PreferredWidth { get; set => SetAndRelayout(ref field, value); } = -1;
    public float PreferredHeight { get; set => SetAndRelayout(ref field, value); } = -1;

    /// <summary>The share of a row's or column's free space that the object gets.</summary>
    public float Grow { get; set => SetAndRelayout(ref field, value); }

    public int LayoutPriority => 1;

    public float PreferredSize(Axis axis) => axis == Axis.Horizontal ? PreferredWidth : PreferredHeight;

    public float FlexibleSize(Axis axis) =>
        (axis == Axis.Horizontal ? Transform.Parent?.Get<HorizontalLayout>() is null : Transform.Parent?.Get<VerticalLayout>() is null)
            ? -1
            : Grow;
}
