using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;
using Brassfold.Cinderlot.ViewModel.Workshop.EquipmentCraftPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>The short tutorial in which the player crafts the first piece of equipment.</summary>
public sealed class EquipmentCraftTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform stats = null!;
    private RectTransform gradeButton = null!;
    private RectTransform resources = null!;
    private RectTransform craftButton = null!;

    [Inject]
    public void Initialize(EquipmentCraftTutorialSecondViewModel tutorial, IEquipmentCraftWindowViewModel window)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.Rarity, 0.2f, () => [Finger(gradeButton, window.SelectRarity + Next)]);
        AddStage(
            tutorial.Mods,
            0.2f,
            () => Get<EquipmentCraftWindowView>()!.FirstSlot is { } slot ? [Finger(slot, Next + (() => window.SelectMod(0)))] : null);
        AddStage(tutorial.ModEffect, 0.1f, Next, () => [Fader(stats, Next), Highlighter(stats, Next)]);
        AddStage(tutorial.Resources, 0.05f, Next, () => [Fader(resources, Next)]);

        // Point at the craft button. A player who wants to add a mod first can click anywhere else to end the tutorial.
        AddStage(tutorial.Create, 1, Next, () => [Finger(craftButton, window.Craft + Next)]);
    }
}
