using Brassfold.Cinderlot.ViewModel.HeroCard;

namespace Brassfold.Cinderlot.View.HeroCard;

/// <summary>A bar of health that shows behind its fill what is going to be gained or lost.</summary>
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

        // Between the numbers that bars of health show: whoever falls loses all that he had.
        decimal change = Math.Ceiling(after) - Math.Ceiling(before);
        mainFill.FillAmount = Share(Math.Min(before, after));
        deltaFill.FillAmount = Share(Math.Max(before, after));
        deltaFill.Color = viewModel.Delta > 0 ? DeltaPlus : DeltaMinus;
        text.Text = $"{change:+0;-0;''}";

        float Share(decimal health) => viewModel.MaxHealth > 0 ? (float)(health / viewModel.MaxHealth) : 0;
    }
}
