using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>A thing that a hero wears or could wear, with its power and stats, and how they differ from what he wears now.</summary>
public abstract class EquipmentItemView : BaseBindableBehaviour
{
    private CellContentView cellContentView = null!;
    private TextLabel powerLabel = null!;
    private TextLabel powerChangeLabel = null!;
    private StatsView statsView = null!;
    private ButtonInfo equipButton = null!;

    /// <summary>Puts the thing on or off.</summary>
    public ButtonInfo EquipButton => equipButton;

    protected void Show(IStatAndPowerItemViewModel item)
    {
        Unbind();
        cellContentView.ShowOnly(item);
        statsView.BindBaseStats(((IStatViewModelsProvider)item).StatContainerViewModel);
        BindLocalized(ShowPower);

        // The item outlives its line, and would keep it alive.
        item.OnDifferenceChanged += ShowDifferences;
        OnUnbind(() => item.OnDifferenceChanged -= ShowDifferences);
        ShowDifferences();

        void ShowDifferences()
        {
            ShowPower();
            statsView.ShowValues();
        }

        void ShowPower()
        {
            // Between the whole numbers that are shown, so that the player finds the sum right.
            decimal power = Whole(item.Power);
            decimal difference = power - Whole(item.Power - item.PowerDifference);
            string label = Localization.GetText("tavern_equipmentselect_label_power") + ":";

            // Some stats add nothing to the power. A nought would call the thing worthless.
            powerLabel.Wrap = (power, difference) is (0, 0);
            powerLabel.Text = powerLabel.Wrap
                ? Localization.GetText("tavern_equipmentselect_no_power")
                : Helper.GetPowerText(power, label);
            powerChangeLabel.Text = Helper.GetArrowText(difference).TrimStart();
        }

        static decimal Whole(decimal power) => decimal.Round(power, MidpointRounding.AwayFromZero);
    }
}
