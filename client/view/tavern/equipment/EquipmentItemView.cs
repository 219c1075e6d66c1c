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

    [SetByCode]
    private CellContentView? cell;

    /// <summary>Puts the thing on or off.</summary>
    public ButtonInfo EquipButton => equipButton;

    protected void Show(IStatAndPowerItemViewModel item)
    {
        Unbind();
        cell?.Owner.Destroy();
        cell = cellContentView.Show(item);
        statsView.BindBaseStats(((IStatViewModelsProvider)item).StatContainerViewModel);
        BindLocalized(() => powerLabel.Text = GetPowerText(item.Power, Localization));

        // The item outlives its line, and would keep it alive.
        item.OnDifferenceChanged += ShowDifferences;
        OnUnbind(() => item.OnDifferenceChanged -= ShowDifferences);
        ShowDifferences();

        void ShowDifferences()
        {
            // Between the whole numbers that are shown, so that the player finds the sum right.
            decimal difference = Whole(item.Power) - Whole(item.Power - item.PowerDifference);
            powerChangeLabel.Text = Helper.GetArrowText(difference).TrimStart();
            statsView.ShowValues();
        }

        static decimal Whole(decimal power) => decimal.Round(power, MidpointRounding.AwayFromZero);
    }

    internal static string GetPowerText(decimal power, ILocalization localization) =>
        Helper.GetPowerText(power, localization.GetText("tavern_equipmentselect_label_power") + ":");
}
