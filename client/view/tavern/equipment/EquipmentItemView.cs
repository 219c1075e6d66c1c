using Brassfold.Cinderlot.ViewModel.Stats;
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>Shows an item with its power and stats, and their difference to the equipped item.</summary>
public abstract class EquipmentItemView : BaseBindableBehaviour
{
    private CellContentView cellContentView = null!;
    private TextLabel powerLabel = null!;
    private TextLabel powerChangeLabel = null!;
    private StatsView statsView = null!;
    private ButtonInfo equipButton = null!;

    /// <summary>The button that equips the item or, if it is already equipped, removes it.</summary>
    public ButtonInfo EquipButton => equipButton;

    protected void Show(IStatAndPowerItemViewModel item)
    {
        Unbind();
        cellContentView.ShowOnly(item);
        statsView.BindBaseStats(((IStatViewModelsProvider)item).StatContainerViewModel);
        BindLocalized(ShowPower);

        // Remove the event handler together with the bindings. Otherwise, the item, which exists longer than this row, would keep the row
        // in memory.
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
            // Calculate the difference of the rounded numbers, so that it matches the numbers that the player sees.
            decimal power = Whole(item.Power);
            decimal difference = power - Whole(item.Power - item.PowerDifference);
            string label = Localization.GetText("tavern_equipmentselect_label_power") + ":";

            // If the item's stats do not count as power, show a text instead of 0, because the item would otherwise look worthless.
            powerLabel.Wrap = (power, difference) is (0, 0);
            powerLabel.Text = powerLabel.Wrap
                ? Localization.GetText("tavern_equipmentselect_no_power")
                : Helper.GetPowerText(power, label);
            powerChangeLabel.Text = Helper.GetArrowText(difference).TrimStart();
        }

        static decimal Whole(decimal power) => decimal.Round(power, MidpointRounding.AwayFromZero);
    }
}
