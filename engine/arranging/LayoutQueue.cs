namespace Cinderlot.Engine;

/// <summary>Says what size its object wants. Widths are measured and set before any height is asked for.</summary>
public interface ILayoutElement
{
    /// <summary>Of several elements on one object, the highest that has a wish is heard.</summary>
    int LayoutPriority { get; }

    /// <summary>Negative when the element has no wish on this axis.</summary>
    float PreferredSize(Axis axis);
}

/// <summary>Lets an object stand among the cells of a layout group without being one.</summary>
public interface ILayoutIgnorer
{
    bool IgnoreLayout { get; }
}

/// <summary>Sets the size of its own object, or the sizes and places of its children.</summary>
internal interface ILayoutController
{
    bool ControlsChildren { get; }

    void Measure(Axis axis);

    void Arrange(Axis axis);
}

/// <summary>Collects the boxes whose layout is out of date and rebuilds them when somebody looks.</summary>
internal sealed class LayoutQueue
{
    // Fitters that push each other for ever must not hang the frame.
    private const int MostRounds = 10;

    private readonly List<RectTransform> waiting = [];
    private readonly List<RectTransform> round = [];
    private RectTransform? rebuilding;
    private int holds;

    /// <summary>Lays nothing out until the result is disposed: half-built objects would be given sizes that they then keep.</summary>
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
        for (int i = 0; i < MostRounds && waiting.Count > 0; i++)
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
        // The own size first: a group shares out what its fitter has settled.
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
        Log.Guard(root, static root =>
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
