using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The long tutorial about preparing an expedition.</summary>
public sealed class ExpeditionTutorialView : ExpeditionLessonView
{
    private RectTransform charList = null!;
    private RectTransform carInfo = null!;

    [Inject]
    public void Initialize(ExpeditionTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0, Next);
        Teach(lesson.Charlist, 0, Next, () => [Fader(charList, Next), Highlighter(charList, Next)]);
        TeachSeat(lesson.EquipMercs, Next);
        TeachSeat(lesson.MercList);
        Teach(lesson.CarInfo, 1, Next, () => [Fader(carInfo, Next), Highlighter(carInfo, Next)]);
        TeachToSetOut(lesson.IqTestSuccess);
    }
}
