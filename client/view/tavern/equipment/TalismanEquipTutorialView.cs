using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The part of the talisman lesson that puts the first one on, and shows the way to its upgrade.</summary>
public sealed class TalismanEquipTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(TalismanEquipTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        EquipmentSelectWindow window = Get<EquipmentSelectWindow>()!;
        EquipmentCurrentItemView worn = window.CurrentItem;

        // Further down, the message would lie on its button.
        Teach(
            lesson.Equip,
            0.2f,
            () => FindLine() is { } line
                ? [Fader(line), Finger(line.EquipButton.RectTransform, line.EquipButton.Invoke + Next)]
                : null,
            first: () => window.PutFirst(lesson.GetTalismanItemViewModel()));
        Teach(lesson.ToUpgrade, 0.2f, Next, () =>
            [Fader(worn), Highlighter(worn.UpgradeTalisman.RectTransform, worn.UpgradeTalisman.Invoke + Next)]);

        EquipmentSelectItemView? FindLine() => lesson.GetTalismanItemViewModel() is IStatAndPowerItemViewModel talisman
            ? window.Cells.Rows.GetValueOrDefault(talisman)
            : null;
    }
}
