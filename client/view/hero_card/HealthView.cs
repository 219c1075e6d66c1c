using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>
/// A health bar with a number. When the health changes, the bar and the number move to the new value, quickly at first and then more
/// slowly.
/// </summary>
public sealed class HealthView : BaseBindableBehaviour
{
    private const float SlideDuration = 0.3f;

    private Image image = null!;
    private TextLabel text = null!;
    private decimal shown;

    public void Initialize(IHealthViewModel healthViewModel)
    {
        ArgumentNullException.ThrowIfNull(healthViewModel);
        Unbind();
        Path = null;
        Show(healthViewModel.CurrentHealth.Value);
        Bind(healthViewModel.CurrentHealth, health =>
        {
            decimal before = shown;
            Path = new ContinuesPath().Add(
                SlideDuration, progress => Show(before + (health - before) * (decimal)Easings.CubicEaseOut(progress)));
        }, invokeOnStart: false);

        void Show(decimal health)
        {
            shown = health;
            image.FillAmount = healthViewModel.MaxHealth > 0 ? (float)(health / healthViewModel.MaxHealth) : 0;

            // Round up, so that a living creature never shows 0.
            text.Text = $"{Math.Ceiling(health):0}";
        }
    }
}
