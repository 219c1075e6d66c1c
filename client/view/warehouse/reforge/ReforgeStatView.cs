using Brassfold.Cinderlot.ViewModel.Stats;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>A stat after reforging. Its bar moves towards the new value, and then the number appears.</summary>
public sealed class ReforgeStatView : StatView
{
    private const float SearchDuration = 0.75f;
    private const float TextFadeDuration = 0.3f;

    private readonly float noiseRow = Chance.Range(0, 100f);
    private ForgeBarView bar = null!;
    private CanvasGroup valueGroup = null!;
    private float target;

    [SetByCode]
    public bool IsReady { get; private set; }

    /// <summary>Shows a low, flickering bar until the new value is known.</summary>
    public void Wait(IReforgeStatViewModel stat)
    {
        Prepare(stat);
        Path = new ContinuesPath().Add(() =>
        {
            bar.SetProgress(GetFlicker());
            return Statuses.Wait;
        });
    }

    /// <param name="stat">The new value of the stat.</param>
    /// <param name="delay">Seconds for which the bar flickers before it moves, because the bars stop one after another.</param>
    public void Settle(IReforgeStatViewModel stat, float delay)
    {
        Prepare(stat);
        target = TargetOf(stat);
        float fakeTarget = Chance.Range(0.2f, 0.8f);
        float start = 0;
        Path = new ContinuesPath()
            .Add(delay, _ => bar.SetProgress(start = GetFlicker()))
            .Add(SearchDuration, progress =>
            {
                bar.SetProgress(float.Lerp(start, fakeTarget, Easings.QuadraticEaseOut(progress)));
                bar.TipAlpha = Math.Min(1, 3 * progress);
            })
            .Add(SearchDuration, progress =>
            {
                bar.SetProgress(float.Lerp(fakeTarget, target, Easings.QuadraticEaseIn(progress)));
                bar.TipAlpha = 1 - Easings.QuinticEaseIn(progress);
                if (ForgeBarView.IsHighest(target)) bar.LampAlpha = Easings.QuinticEaseIn(progress);
            })
            .Add(() => bar.Settle(target))
            .Add(TextFadeDuration, progress => valueGroup.Alpha = progress)
            .Add(() => IsReady = true);
    }

    public void ForceStop()
    {
        if (IsReady) return;

        Path = null;
        bar.Settle(target);
        valueGroup.Alpha = 1;
        IsReady = true;
    }

    /// <summary>Returns the length of the bar. If the minimum and the maximum are equal, the bar is full, unless the stat is 0.</summary>
    private static float TargetOf(IReforgeStatViewModel stat)
    {
        int min = (int)stat.IntervalMin;
        int max = (int)stat.IntervalMax;
        int value = (int)stat.Value.Value;
        return max == min ? (stat.Value.Value > 0 ? 1 : 0) : Math.Clamp((value - min) / (float)(max - min), 0, 1);
    }

    private void Prepare(IReforgeStatViewModel stat)
    {
        Initialize(stat);
        IsReady = false;
        valueGroup.Alpha = 0;
        bar.TipAlpha = 0;
        bar.LampAlpha = 0;
    }

    private float GetFlicker() => 0.1f + 0.1f * Noise.Perlin(noiseRow, 2 * Time.Now);
}
