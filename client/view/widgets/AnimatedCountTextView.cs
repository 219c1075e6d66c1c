using System.Numerics;
using Cinderlot.Engine.Animation;

namespace Brassfold.Cinderlot.View;

/// <summary>
/// A number that trembles while it counts up to a new value, and pulses at the end. If the new value is lower, it appears immediately.
/// </summary>
public sealed class AnimatedCountTextView : CustomBehaviour
{
    private static readonly Curve EndAnimationScale = new(new(0, 0, OutTangent: 22), new(0.4f, 1), new(1, 0, InTangent: -16));

    private TextLabel text = null!;
    private int currentValue;

    public float StartDelay { get; set; } = 0.7f;

    /// <summary>
    /// The approximate minimum size of the steps in which the number changes, as a fraction of the whole change. The last step can be
    /// smaller.
    /// </summary>
    public float StepDelta { get; set; } = 0.1f;

    public Easings.Functions Easing { get; set; }

    public float AnimationTime { get; set; } = 1;

    public float AftershockTime { get; set; } = 1;

    public float AftershockMaxScale { get; set; } = 1;

    public float MaxTrembleDelta { get; set; } = 2;

    public Color TickingColor { get; set; } = UIColors.Green;

    public Color DefaultColor { get; set; } = Color.White;

    public string Prefix { get; set; } = "";

    public string Suffix { get; set; } = "";

    public void SetValue(int value, bool instant)
    {
        Path = null;
        text.Transform.Scale = 1;
        if (instant || value <= currentValue)
        {
            Arrive(value);
            return;
        }

        int startValue = currentValue;
        text.Color = TickingColor;
        Path = new ContinuesPath()
            .Wait(StartDelay)
            .Add(AnimationTime, progress => Count(startValue, value, progress))
            .Add(AftershockTime, progress => text.Transform.Scale = 1 + AftershockMaxScale * EndAnimationScale.Evaluate(progress));
    }

    private void Count(int startValue, int value, float progress)
    {
        if (progress == 1)
        {
            Arrive(value);
            return;
        }

        text.Transform.Shift = new Vector2(0, Chance.Range(-MaxTrembleDelta, MaxTrembleDelta));
        float shown = float.Lerp(startValue, value, Easings.Interpolate(progress, Easing));
        if (Math.Abs(currentValue - shown) >= StepDelta * (value - startValue)) Write((int)shown);
    }

    private void Arrive(int value)
    {
        text.Transform.Shift = Vector2.Zero;
        text.Color = DefaultColor;
        Write(value);
    }

    private void Write(int value)
    {
        currentValue = value;
        text.Text = $"{Prefix} {UITextHelper.NumberFormatter.Format(value)} {Suffix}";
    }
}
