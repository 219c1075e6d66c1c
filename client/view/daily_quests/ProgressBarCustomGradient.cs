using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>A bar that fills along a curve, so that unevenly spaced scores can stand at even steps.</summary>
public sealed class ProgressBarCustomGradient : Behaviour
{
    private Curve curva = null!;
    private Image image = null!;

    public void SetProgress(float progress) => image.FillAmount = curva.Evaluate(progress);
}
