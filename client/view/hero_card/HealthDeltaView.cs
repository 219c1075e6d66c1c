using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>A health bar that also shows how much health will be gained or lost.</summary>
public sealed class HealthDeltaView : Behaviour
{
    private Image mainFill = null!;
    private Image deltaFill = null!;
    private TextLabel text = null!;

    public Color DeltaPlus { get; set; }

    public Color DeltaMinus { get; set; }

    public void Initialize(IHealthDeltaViewModel viewModel)
    {
        decimal before = viewModel.CurrentHealth;
        decimal after = before + viewModel.Delta;

        // Health bars show rounded numbers, so use their difference. A hero who dies then loses exactly the number that was visible.
        decimal change = Math.Ceiling(after) - Math.Ceiling(before);
        mainFill.FillAmount = Share(Math.Min(before, after));
        deltaFill.FillAmount = Share(Math.Max(before, after));
        deltaFill.Color = viewModel.Delta > 0 ? DeltaPlus : DeltaMinus;
        text.Text = $"{change:+0;-0;''}";

        float Share(decimal health) => viewModel.MaxHealth > 0 ? (float)(health / viewModel.MaxHealth) : 0;
    }
}
