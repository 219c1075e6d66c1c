using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The tutorial about equipping items.</summary>
public sealed class EquipmentSelectWindowTutorialView : CanvasTutorialProviderView
{
    [Inject]
    public void Initialize(TavernEquipmentSelectTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        EquipmentSelectWindow window = Get<EquipmentSelectWindow>()!;
        EquipmentCurrentItemView worn = window.CurrentItem;

        AddStage(tutorial.Window, 0.2f, Next, () => [Fader(window.PopupRectTransform), Highlighter(window.PopupRectTransform, Next)]);
        AddStage(tutorial.Pull, 0.2f, () => window.Cells is { IsComplete: true } lines && lines.SortedRows.FirstOrDefault() is { } top
            ? [Fader(window.ItemsContainer), Finger(top.EquipButton.RectTransform, top.EquipButton.Invoke + Next)]
            : null);
        AddStage(tutorial.End, 0.2f, Next, () =>
            [Fader(worn), Highlighter(worn.EquipButton.RectTransform, Next + worn.EquipButton.Invoke)]);
    }
}
