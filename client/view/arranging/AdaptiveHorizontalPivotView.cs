using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View;

/// <summary>Keeps the part of a wide picture that matters in sight on screens of any shape.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class AdaptiveHorizontalPivotView : Behaviour
{
    /// <summary>The pivot's x by the screen's height divided by its width.</summary>
    public Curve RatioPivotOffset { get; set; } = new(new CurveKey(1, 0.5f));

    public void UpdatePosition() =>
        RectTransform.Pivot = RectTransform.Pivot with { X = RatioPivotOffset.Evaluate((float)Screen.Height / Screen.Width) };

    protected override void OnShown() => UpdatePosition();
}
