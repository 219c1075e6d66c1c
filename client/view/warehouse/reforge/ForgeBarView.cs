using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Shows a value between its minimum and maximum as a bar. The lamp at the end is lit only for very high values.</summary>
public sealed class ForgeBarView : Behaviour
{
    private const float TopValue = 0.95f;

    private Image progressImage = null!;
    private RectTransform tip = null!;
    private CanvasGroup midProgressMark = null!;
    private CanvasGroup finalPowerMark = null!;
    private ParticleSystem sparks = null!;

    public Gradient Heat { get; set; } = null!;

    public float TipAlpha
    {
        set => midProgressMark.Alpha = value;
    }

    public float LampAlpha
    {
        set => finalPowerMark.Alpha = value;
    }

    public static bool IsHighest(float value) => value > TopValue;

    public void SetProgress(float value)
    {
        progressImage.FillAmount = value;
        progressImage.Color = Heat.Evaluate(value);
        tip.AnchorMin = tip.AnchorMax = new(value, 0.5f);
    }

    /// <summary>Ends the animation and shows the final value.</summary>
    public void Settle(float value)
    {
        SetProgress(value);
        TipAlpha = 0;
        LampAlpha = IsHighest(value) ? 1 : 0;
        sparks.Emit(IsHighest(value) ? 24 : 6);
    }
}
