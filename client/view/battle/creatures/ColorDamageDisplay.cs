using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Tints a figure red when it loses health.</summary>
public sealed class ColorDamageDisplay : BaseBindableBehaviour
{
    private Color initialColor;

    public Color Tint { get; set; } = new(1, 0.5f, 0.4f);

    /// <summary>Seconds until the figure has its normal colours again.</summary>
    public float Duration { get; set; } = 0.25f;

    private PersonRenderLayerSetter Person => Get<PersonRenderLayerSetter>()!;

    public void Setup(IFightCreatureViewModel creature)
    {
        Unbind();
        initialColor = Person.TintColor;
        Bind(creature.DeltaHealth, change =>
        {
            if (change?.Delta < 0) Path = new ContinuesPath().Add(Duration, Fade);
        }, invokeOnStart: false);
    }

    private void Fade(float progress) => Person.TintColor = Color.Lerp(Tint * initialColor, initialColor, progress);
}
