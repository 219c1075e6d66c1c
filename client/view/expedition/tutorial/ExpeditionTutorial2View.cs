using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The short tutorial about preparing an expedition.</summary>
public sealed class ExpeditionTutorial2View : ExpeditionLessonView
{
    private RectTransform resources = null!;

    [Inject]
    public void Initialize(ExpeditionTutorial2ViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0, Next);
        TeachSeat(lesson.EquipMercs, Next);
        TeachSeat(lesson.MercList);
        Teach(lesson.CarInfo, 1, Next, () => [Fader(resources), Highlighter(resources)]);
        TeachToSetOut(lesson.IqTestSuccess);
    }
}
