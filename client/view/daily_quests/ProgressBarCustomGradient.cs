using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.DailyQuests;

/// <summary>A progress bar that follows a curve, so that chests with uneven scores can have even distances.</summary>
public sealed class ProgressBarCustomGradient : Behaviour
{
    private Curve curva = null!;
    private Image image = null!;

    public void SetProgress(float progress) => image.FillAmount = curva.Evaluate(progress);
}
