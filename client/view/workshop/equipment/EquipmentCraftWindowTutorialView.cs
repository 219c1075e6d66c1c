using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The long tutorial in which the player crafts the first piece of equipment.</summary>
public sealed class EquipmentCraftWindowTutorialView : CanvasTutorialProviderView
{
    private RectTransform product = null!;
    private RectTransform stats = null!;
    private RectTransform gradeButton = null!;
    private RectTransform craftButton = null!;

    [Inject]
    public void Initialize(WorkshopEquipmentCraftWindowTutorialViewModel tutorial, IEquipmentCraftWindowViewModel window)
    {
        base.Initialize(tutorial);
        Action chooseGrade = Next + window.SelectRarity;
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Item, 0.2f, Next, () => [Fader(product), Highlighter(product)]);
        AddStage(tutorial.Stats, 0.2f, Next, () => [Fader(stats), Highlighter(stats)]);
        AddStage(tutorial.Rarity, 0.2f, Next, () => [Fader(gradeButton, chooseGrade), Highlighter(gradeButton, chooseGrade)]);
        AddStage(
            tutorial.Mods,
            0.2f,
            () => Get<EquipmentCraftWindowView>()!.FirstSlot is { } slot
                ? [Fader(slot), Finger(slot, (() => window.SelectMod(0)) + Next)]
                : null);
        AddStage(tutorial.ModEffect, 0.2f, Next, () => [Fader(stats), Highlighter(stats)]);
        AddStage(tutorial.Create, 1, () => [Finger(craftButton, window.Craft + Next)]);
    }
}
