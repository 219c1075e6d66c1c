using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>A progress bar that animates a gain or a loss.</summary>
public sealed class DeltaProgressbar : CustomBehaviour
{
    private const float Duration = 1;

    private Image value = null!;
    private Image delta = null!;

    public Color PositiveDeltaColor { get; set; }

    public Color NegativeDeltaColor { get; set; }

    public bool ProcessingAnimation { get; private set; }

    public void Initialize(IDeltaProgress progress)
    {
        float now = progress.Value;
        float before = progress.Value - progress.Delta;
        value.FillAmount = Math.Min(now, before);
        delta.FillAmount = before;
        delta.Color = progress.Delta > 0 ? PositiveDeltaColor : NegativeDeltaColor;

        ProcessingAnimation = true;
        Path = new ContinuesPath()
            .Add(Duration, share => delta.FillAmount = float.Lerp(before, now, share))
            .Add(() => { ProcessingAnimation = false; });
    }
}
