namespace Brassfold.Common.View;

/// <summary>Animates the column's height until it fits its children. Call <see cref="NeedUpdate"/> when they change.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class AnimatedVerticalGroupSize : CustomBehaviour
{
    private const float Duration = 0.2f;
    private const int FramesToSettle = 2;

    private float currentSize;
    private float animationTarget;
    private int updateDelay = FramesToSettle;

    public bool Instant { get; set; }

    public void NeedUpdate()
    {
        if (Instant) CheckForSize();
        else updateDelay = FramesToSettle;
    }

    public void CheckForSize()
    {
        VerticalLayout group = Get<VerticalLayout>()!;
        float[] heights = [.. Transform.Children.OfType<RectTransform>().Where(TakesSpace).Select(HeightOf)];
        float total = group.Padding.Top + group.Padding.Bottom + heights.Sum() + group.Spacing * Math.Max(0, heights.Length - 1);

        float from = currentSize;
        animationTarget = total;
        Path =
            Instant ? null : new ContinuesPath().Add(Duration, progress => Resize(float.Lerp(from, total, Easings.CubicEaseOut(progress))));
        if (Instant) Resize(total);
        CallParents();
    }

    protected override void OnStarted() => Resize(0);

    protected override void OnShown() => NeedUpdate();

    protected override void OnFrame()
    {
        base.OnFrame();
        if (updateDelay > 0 && --updateDelay == 0) CheckForSize();
    }

    protected override void OnDestroyed() => CallParents();

    private static bool TakesSpace(RectTransform child) =>
        child.Exists() && child.Owner.ActiveInHierarchy && child.Get<LayoutElement>()?.IgnoreLayout != true;

    /// <summary>Returns the height of a child. If the child is a group that is still being animated, returns its final height.</summary>
    private static float HeightOf(RectTransform child) =>
        child.Get<AnimatedVerticalGroupSize>()?.animationTarget ?? Layout.PreferredSize(child, Axis.Vertical);

    private void Resize(float height)
    {
        currentSize = height;
        RectTransform.SetSize(Axis.Vertical, height);
    }

    private void CallParents()
    {
        if (Transform.Parent?.Get<AnimatedVerticalGroupSize>() is { } outer && outer.Exists()) outer.NeedUpdate();
    }
}
