using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>
/// The short tutorial about preparing an expedition. Depending on their test group, players get either this one or the long one.
/// </summary>
public sealed class ExpeditionTutorial2View : ExpeditionTutorialBase
{
    private RectTransform resources = null!;

    [Inject]
    public void Initialize(ExpeditionTutorial2ViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0, Next);
        AddSlotStage(tutorial.EquipMercs, Next);
        AddSlotStage(tutorial.MercList);
        AddStage(tutorial.CarInfo, 1, Next, () => [Fader(resources), Highlighter(resources)]);
        AddDepartureStage(tutorial.IqTestSuccess);
    }
}
