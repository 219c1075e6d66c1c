using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>A bar of health with its number.</summary>
public sealed class HealthView : BaseBindableBehaviour
{
    private Image image = null!;
    private TextLabel text = null!;

    public void Initialize(IHealthViewModel healthViewModel)
    {
        ArgumentNullException.ThrowIfNull(healthViewModel);
        Unbind();
        Bind(healthViewModel.CurrentHealth, health =>
        {
            image.FillAmount = healthViewModel.MaxHealth > 0 ? (float)(health / healthViewModel.MaxHealth) : 0;

            // Upwards: whoever is alive never shows 0.
            text.Text = $"{Math.Ceiling(health):0}";
        });
    }
}
