namespace Brassfold.Cinderlot.View;

/// <summary>Makes the screen of the battle analyzer flicker for a second, with pauses of 7 to 15 seconds.</summary>
public sealed class BattleAnalysisNoizeAnimation : Behaviour
{
    private const float BurstDuration = 1;

    private CanvasGroup glass = null!;
    private float untilBurst = 7;

    protected override void OnFrame()
    {
        // Do not flicker while the window is closed. Otherwise, each flicker would cause the full frame rate on a map with wind.
        if (!Canvas.Shows(Transform)) return;

        untilBurst -= Time.Delta;
        if (untilBurst <= -BurstDuration) untilBurst = Chance.Range(7f, 15f);

        // Make the screen flicker irregularly, as if it had a loose contact. The product of two waves with different frequencies has this
        // effect.
        glass.Alpha = untilBurst > 0 ? 1 : 0.65f + 0.35f * MathF.Sin(untilBurst * 61) * MathF.Cos(untilBurst * 17);
    }
}
