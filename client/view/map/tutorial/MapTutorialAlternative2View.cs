using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The short tutorial in the first open location: the quest, its objective, and how to move the map.</summary>
public sealed class MapTutorialAlternative2View : MapLessonView
{
    private MapTutorialAlternative2ViewModel lesson = null!;

    [Inject]
    public void Initialize(MapTutorialAlternative2ViewModel lesson)
    {
        base.Initialize(lesson);
        this.lesson = lesson;
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.Quest, 0.2f, Next, () => [Fader(Panels.Errand), Highlighter(Panels.Errand)]);
        Teach(lesson.QuestInteractive, 0.2f, GoOn, () => Light(lesson.QuestCellPosition), first: ShowErrandsPlace);
        TeachToDrag(lesson.LookAround);
    }

    private void ShowErrandsPlace()
    {
        lesson.MapControlsEnable(false);
        LookAt(lesson.QuestCellPosition);
    }

    private void GoOn()
    {
        LookAtCar();
        lesson.MapControlsEnable(true);
        Next();
    }
}
