namespace Cinderlot.Engine.Ui;

/// <summary>Calculates sizes for layouts. Sizes and positions are updated whenever they are read, so few callers need this class.</summary>
public static class Layout
{
    /// <summary>Marks the layout of a rectangle as outdated and updates it immediately.</summary>
    public static void RebuildNow(RectTransform rect)
    {
        rect.InvalidateLayout();
        rect.Stage.Layout.Flush();
    }

    /// <summary>
    /// The size that a layout group gives an object before it distributes free space: the preferred size of its layout element, its given
    /// size, or the preferred size of its content. Without the first of these, the size of an object that gets free space is 0.
    /// </summary>
    public static float PreferredSize(RectTransform rect, Axis axis)
    {
        if (rect.Get<LayoutElement>() is { Enabled: true } element && element.PreferredSize(axis) is >= 0 and float wish) return wish;
        if (FlexibleSize(rect, axis) > 0) return 0;
        return !IsSizeGiven(rect, axis) && ContentSize(rect, axis) is >= 0 and float content
            ? content
            : Math.Max(0, rect.SizeDelta.Along(axis));
    }

    /// <summary>The preferred size according to the object's components, or a negative number if none of them has one.</summary>
    internal static float ContentSize(RectTransform rect, Axis axis)
    {
        rect.Stage.Layout.Flush();
        float size = -1;
        int priority = int.MinValue;
        foreach (Component component in rect.Owner.ComponentSpan)
        {
            if (component is not (ILayoutElement element and Behaviour { Enabled: true }) || element.LayoutPriority < priority) continue;
            if (element.PreferredSize(axis) is >= 0 and float wish)
                (size, priority) = (element.LayoutPriority > priority ? wish : Math.Max(size, wish), element.LayoutPriority);
        }

        return size;
    }

    internal static float FlexibleSize(RectTransform rect, Axis axis) =>
        rect.Get<LayoutElement>() is { Enabled: true } element ? Math.Max(0, element.FlexibleSize(axis)) : 0;

    /// <summary>Whether a layout group may stretch or shrink the object, because nothing defines its size.</summary>
    internal static bool IsResizable(RectTransform rect, Axis axis) =>
        !IsSizeGiven(rect, axis) && rect.Get<ContentFitter>()?.Fits(axis) != true
            && rect.Get<LayoutElement>()?.PreferredSize(axis) is not >= 0;

    internal static void CollectCells(Transform parent, List<RectTransform> cells)
    {
        cells.Clear();
        foreach (Transform child in parent.ChildSpan)
        {
            if (child is RectTransform { Owner: { Active: true, IsDestroyPending: false } } rect
                && child.Get<LayoutElement>() is not { IgnoreLayout: true })
            {
                cells.Add(rect);
            }
        }
    }

    private static bool IsSizeGiven(RectTransform rect, Axis axis) =>
        axis == Axis.Horizontal ? rect.IsSizeGiven.Width : rect.IsSizeGiven.Height;
}
