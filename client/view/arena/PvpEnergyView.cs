using Brassfold.Cinderlot.View.Timer;
using Brassfold.Cinderlot.ViewModel.Arena;

namespace Brassfold.Cinderlot.View.Arena;

/// <summary>Shows the player's popcorn, which arena fights cost, and the time until the next delivery.</summary>
public sealed class PvpEnergyView : BaseBindableBehaviour
{
    private TimerView timer = null!;
    private Image timerPlate = null!;
    private TextLabel valueLabel = null!;
    private AdvancedButton purchaseButton = null!;

    [SetByCode]
    private IPvPEnergyViewModel energy = null!;

    [Inject]
    public void Initialize(IPvPEnergyViewModel energy)
    {
        this.energy = energy;
        purchaseButton.Setup(energy.OpenPurchasePvPEnergy, SoundManager);
        BindLocalized(() => timer.Show(energy.Timer, $"{Localization.GetText("arena_next_delivery")}:"));
        BindWithoutArgument(energy.Amount, ShowAmount);
        BindWithoutArgument(energy.Capacity, ShowAmount);
    }

    private void ShowAmount()
    {
        int amount = (int)energy.Amount.Value;
        int capacity = energy.Capacity.Value;
        valueLabel.Text = $"{amount}/{capacity}";
        timer.HideText = energy.Amount.Value >= capacity;
        timerPlate.Enabled = !timer.HideText;
    }
}
