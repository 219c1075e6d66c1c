using System.Numerics;

namespace Brassfold.Cinderlot.View.Tutorial;

/// <summary>Animates a mark of a tutorial. A hand appears only after a delay, for players who hesitate.</summary>
public sealed class TutorialSelectorPulseAnimator : Behaviour
{
    private const float PulseSpeed = 3.5f;

    private double startedAt;

    /// <summary>How far the mark moves at the maximum of a pulse.</summary>
    public Vector2 Move { get; set; }

    /// <summary>How far each edge moves outwards at the maximum of a pulse.</summary>
    public float Grow { get; set; }

    public float DelayBeforeShow { get; set; }

    public Color Tint { get; set; } = Color.White;

    protected override void OnStarted() => startedAt = Time.Now;

    protected override void OnFrame()
    {
        float pulse = (1 + (float)Math.Sin(Time.Now * PulseSpeed)) / 2;
        float light = float.Lerp(0.8f, 1, pulse);
        Vector2 swell = Vector2.One + new Vector2(2 * Grow * pulse) / Vector2.Max(RectTransform.Rect.Size, Vector2.One);

        Transform.Shift = Move * pulse;
        Transform.LocalScale = new Vector3(swell, 1);
        Get<Image>()!.Color = Tint * new Color(light, light, light, Mathf.Clamp01(4 * (float)(Time.Now - startedAt - DelayBeforeShow)));
    }
}
