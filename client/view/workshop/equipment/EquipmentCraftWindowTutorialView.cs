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
    public void Initialize(WorkshopEquipmentCraftWindowTutorialViewModel lesson, IEquipmentCraftWindowViewModel window)
    {
        base.Initialize(lesson);
        Action chooseGrade = Next + window.SelectRarity;
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.Item, 0.2f, Next, () => [Fader(product), Highlighter(product)]);
        Teach(lesson.Stats, 0.2f, Next, () => [Fader(stats), Highlighter(stats)]);
        Teach(lesson.Rarity, 0.2f, Next, () => [Fader(gradeButton, chooseGrade), Highlighter(gradeButton, chooseGrade)]);
        Teach(
            lesson.Mods,
            0.2f,
            () => Get<EquipmentCraftWindowView>()!.FirstSlot is { } slot
                ? [Fader(slot), Finger(slot, (() => window.SelectMod(0)) + Next)]
                : null);
        Teach(lesson.ModEffect, 0.2f, Next, () => [Fader(stats), Highlighter(stats)]);
        Teach(lesson.Create, 1, () => [Finger(craftButton, window.Craft + Next)]);
    }
}
