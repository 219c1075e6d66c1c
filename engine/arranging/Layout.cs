namespace Cinderlot.Engine.Ui;

/// <summary>
/// Questions to the layout. Sizes and positions are brought up to date whenever they are read, so few need to ask for it.
/// </summary>
public static class Layout
{
    /// <summary>Lays out this rect anew, as after a change that the engine cannot see.</summary>
    public static void RebuildNow(RectTransform rect)
    {
        rect.InvalidateLayout();
        rect.Stage.Layout.Flush();
    }

    /// <summary>
    /// The size that a layout group would give the object: the wish of its layout element, its given size, or its content's wish.
    /// </summary>
    public static float PreferredSize(RectTransform rect, Axis axis)
    {
        if (rect.Get<LayoutElement>() is { Enabled: true } element && element.PreferredSize(axis) is >= 0 and float wish) return wish;
        if (FlexibleSize(rect, axis) > 0) return 0;
        return !IsSizeGiven(rect, axis) && ContentSize(rect, axis) is >= 0 and float content
            ? content
            : Math.Max(0, rect.SizeDelta.Along(axis));
    }

    /// <summary>What the object's elements wish for; negative when none has a wish.</summary>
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

    /// <summary>True when nothing has settled the size, so that a group may stretch or squeeze the object.</summary>
    internal static bool IsPliable(RectTransform rect, Axis axis) =>
        !IsSizeGiven(rect, axis) && rect.Get<ContentFitter>()?.Fits(axis) != true
            && rect.Get<LayoutElement>()?.PreferredSize(axis) is not >= 0;

    internal static void CollectCells(Transform parent, List<RectTransform> cells)
    {
        cells.Clear();
        foreach (Transform child in parent.ChildSpan)
        {
            if (child is RectTransform { Owner: { Active: true, IsDoomed: false } } rect
                && child.Get<ILayoutIgnorer>() is not { IgnoreLayout: true })
            {
                cells.Add(rect);
            }
        }
    }

    private static bool IsSizeGiven(RectTransform rect, Axis axis) =>
        axis == Axis.Horizontal ? rect.IsSizeGiven.Width : rect.IsSizeGiven.Height;
}
