using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>A progress bar with a curve that converts the progress, such as a number of chests, to the filled part of the bar.</summary>
public sealed class ProgressBarCustomGradient : Behaviour
{
    private Curve curva = null!;
    private Image image = null!;

    public void SetProgress(float progress) => image.FillAmount = curva.Evaluate(progress);
}
