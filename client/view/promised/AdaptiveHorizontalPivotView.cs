using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View;

/// <summary>Shifts a wide image so that its important part remains visible on screens of any shape.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
public sealed class AdaptiveHorizontalPivotView : Behaviour
{
    /// <summary>The curve for the horizontal pivot of the image: its value for each ratio of the screen's height to its width.</summary>
    public Curve RatioPivotOffset { get; set; } = new(new CurveKey(1, 0.5f));

    public void UpdatePosition() =>
        RectTransform.Pivot = RectTransform.Pivot with { X = RatioPivotOffset.Evaluate((float)Screen.Height / Screen.Width) };

    protected override void OnShown() => UpdatePosition();
}
