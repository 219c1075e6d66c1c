using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>
/// The long tutorial about preparing an expedition. It explains the stats of the car, where the short one explains the fuel.
/// </summary>
public sealed class ExpeditionTutorialView : ExpeditionTutorialBase
{
    private RectTransform charList = null!;
    private RectTransform carInfo = null!;

    [Inject]
    public void Initialize(ExpeditionTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0, Next);
        AddStage(tutorial.Charlist, 0, Next, () => [Fader(charList, Next), Highlighter(charList, Next)]);
        AddSlotStage(tutorial.EquipMercs, Next);
        AddSlotStage(tutorial.MercList);
        AddStage(tutorial.CarInfo, 1, Next, () => [Fader(carInfo, Next), Highlighter(carInfo, Next)]);
        AddDepartureStage(tutorial.IqTestSuccess);
    }
}
