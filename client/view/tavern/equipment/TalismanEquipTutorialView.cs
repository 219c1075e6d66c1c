using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The part of the tutorial about talismans in which the player equips the first one. It also shows the upgrade button.</summary>
public sealed class TalismanEquipTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(TalismanEquipTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        EquipmentSelectWindow window = Get<EquipmentSelectWindow>()!;
        EquipmentCurrentItemView worn = window.CurrentItem;

        // This stage moves the talisman to the top of the list. Otherwise, the tutorial's text could cover the button that equips it.
        AddStage(
            tutorial.Equip,
            0.2f,
            () => FindLine() is { } line
                ? [Fader(line), Finger(line.EquipButton.RectTransform, line.EquipButton.Invoke + Next)]
                : null,
            first: () => window.PutFirst(tutorial.GetTalismanItemViewModel()));
        AddStage(tutorial.ToUpgrade, 0.2f, Next, () =>
            [Fader(worn), Highlighter(worn.UpgradeTalisman.RectTransform, worn.UpgradeTalisman.Invoke + Next)]);

        EquipmentSelectItemView? FindLine() => tutorial.GetTalismanItemViewModel() is IStatAndPowerItemViewModel talisman
            ? window.Cells.Rows.GetValueOrDefault(talisman)
            : null;
    }
}
