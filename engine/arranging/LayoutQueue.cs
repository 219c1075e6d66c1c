namespace Cinderlot.Engine;

/// <summary>A component that defines the preferred size of its object. All widths are measured and set before the heights.</summary>
public interface ILayoutElement
{
    /// <summary>
    /// The priority of this element. If several elements of an object have a preferred size, the one with the highest priority is used.
    /// </summary>
    int LayoutPriority { get; }

    /// <summary>The preferred size, or a negative number if there is none on this axis.</summary>
    float PreferredSize(Axis axis);
}

/// <summary>A component that sets the size of its own object, or the sizes and positions of its children.</summary>
internal interface ILayoutController
{
    bool ControlsChildren { get; }

    void Measure(Axis axis);

    void Arrange(Axis axis);
}

/// <summary>
/// Collects rectangles with an outdated layout, and updates them when a size or position is read or at the end of the frame.
/// </summary>
internal sealed class LayoutQueue
{
    // Limits how often the layout is repeated. Otherwise, components that change each other endlessly would freeze the game.
    private const int MaxRounds = 10;

    private readonly List<RectTransform> waiting = [];
    private readonly List<RectTransform> round = [];
    private RectTransform? rebuilding;
    private int holds;

    /// <summary>
    /// Delays all layout updates until the result is disposed. Use this while creating objects, because the layout would calculate wrong
    /// sizes for incomplete ones.
    /// </summary>
    public Holding Hold()
    {
        holds++;
        return new(this);
    }

    public void Mark(RectTransform rect)
    {
        while (rect.Parent is RectTransform parent && HasController(parent, ofChildren: true)) rect = parent;
        if (rect.IsQueuedForLayout || rect == rebuilding || !HasController(rect, ofChildren: false)) return;

        rect.IsQueuedForLayout = true;
        waiting.Add(rect);
    }

    public void Flush()
    {
        if (waiting.Count == 0 || holds > 0 || rebuilding is not null) return;
        for (int i = 0; i < MaxRounds && waiting.Count > 0; i++)
        {
            round.AddRange(waiting);
            waiting.Clear();
            round.Sort(static (a, b) => a.Depth - b.Depth);
            foreach (RectTransform root in round) Rebuild(root);
            round.Clear();
        }
    }

    private static bool HasController(Transform transform, bool ofChildren)
    {
        foreach (Component component in transform.Owner.ComponentSpan)
        {
            if (AsController(component) is { } controller && (controller.ControlsChildren || !ofChildren)) return true;
        }

        return false;
    }

    private static ILayoutController? AsController(Component component) =>
        component is ILayoutController controller and Behaviour { Enabled: true } ? controller : null;

    private static void Measure(Transform transform, Axis axis)
    {
        if (HasController(transform, ofChildren: true))
        {
            foreach (Transform child in transform.ChildSpan)
            {
                if (child.Owner.Active) Measure(child, axis);
            }
        }

        foreach (Component component in transform.Owner.ComponentSpan) AsController(component)?.Measure(axis);
    }

    private static void Arrange(Transform transform, Axis axis)
    {
        // The object's own size is set first, because a layout group distributes it among the children.
        foreach (Component component in transform.Owner.ComponentSpan)
        {
            if (AsController(component) is { ControlsChildren: false } fitter) fitter.Arrange(axis);
        }

        foreach (Component component in transform.Owner.ComponentSpan)
        {
            if (AsController(component) is not { ControlsChildren: true } group) continue;
            group.Arrange(axis);
            foreach (Transform child in transform.ChildSpan)
            {
                if (child.Owner.Active) Arrange(child, axis);
            }
        }
    }

    private void Rebuild(RectTransform root)
    {
        root.IsQueuedForLayout = false;
        if (!root.Owner.ActiveInHierarchy) return;

        rebuilding = root;
        Log.RunSafely(root, static root =>
        {
            Measure(root, Axis.Horizontal);
            Arrange(root, Axis.Horizontal);
            Measure(root, Axis.Vertical);
            Arrange(root, Axis.Vertical);
        });
        rebuilding = null;
    }

    public readonly struct Holding(LayoutQueue queue) : IDisposable
    {
        public void Dispose() => queue.holds--;
    }
}
