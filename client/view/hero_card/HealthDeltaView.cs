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
        decimal change = Math.Round(viewModel.Delta);
        mainFill.FillAmount = Share(Math.Min(before, after));
        deltaFill.FillAmount = Share(Math.Max(before, after));
        (deltaFill.Color, text.Text) = viewModel.Delta switch
        {
            > 0 => (DeltaPlus, $"+{change:0}"),
            < 0 => (DeltaMinus, $"{change:0}"),
            _ => (DeltaMinus, ""),
        };

        float Share(decimal health) => viewModel.MaxHealth > 0 ? (float)(health / viewModel.MaxHealth) : 0;
    }
}
