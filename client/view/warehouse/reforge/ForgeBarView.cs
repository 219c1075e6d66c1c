using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>Where a value lies between the least and the most that it can be. The lamp at its end burns only at the top.</summary>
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

    public static bool IsTop(float value) => value > TopValue;

    public void SetProgress(float value)
    {
        progressImage.FillAmount = value;
        progressImage.Color = Heat.Evaluate(value);
        tip.AnchorMin = tip.AnchorMax = new(value, 0.5f);
    }

    /// <summary>Jumps to where the value lies, or ends the movement there.</summary>
    public void Settle(float value)
    {
        SetProgress(value);
        TipAlpha = 0;
        LampAlpha = IsTop(value) ? 1 : 0;
        sparks.Emit(IsTop(value) ? 24 : 6);
    }
}
