using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The short lesson about packing a car.</summary>
public sealed class ExpeditionTutorial2View : ExpeditionLessonView
{
    private RectTransform resources = null!;

    private ExpeditionTutorial2ViewModel lesson = null!;

    protected override ITutorialProviderViewModel TutorialViewModel => lesson;

    [Inject]
    public void Initialize(ExpeditionTutorial2ViewModel lesson)
    {
        this.lesson = lesson;
        Teach(lesson.Intro, 0, Next);
        TeachSeat(lesson.EquipMercs, Next);
        TeachSeat(lesson.MercList);
        Teach(lesson.CarInfo, 1, Next, () => [Fader(resources), Highlighter(resources)]);
        TeachToSetOut(lesson.IqTestSuccess);
    }
}
