namespace Brassfold.Cinderlot.View;

/// <summary>Lets the glass of an old screen flicker for a second now and then.</summary>
public sealed class BattleAnalysisNoizeAnimation : Behaviour
{
    private const float BurstDuration = 1;

    private CanvasGroup glass = null!;
    private float untilBurst = 7;

    protected override void OnFrame()
    {
        // Behind a closed window it would wake the map, in whose wind something to paint is always found.
        if (!Canvas.Shows(Transform)) return;

        untilBurst -= Time.Delta;
        if (untilBurst <= -BurstDuration) untilBurst = Chance.Range(7f, 15f);

        // Three uneven waves look like bad contact.
        glass.Alpha = untilBurst > 0 ? 1 : 0.65f + 0.35f * MathF.Sin(untilBurst * 61) * MathF.Cos(untilBurst * 17);
    }
}
