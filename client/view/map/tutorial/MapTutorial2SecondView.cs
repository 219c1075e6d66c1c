using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial in the first open location: the quest, fuel, the quest objective, and how to move the map.</summary>
public sealed class MapTutorial2SecondView : MapLessonView
{
    [Inject]
    public void Initialize(MapTutorial2SecondViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Stage1, 0.2f, Next);
        Teach(lesson.Stage2, 0.2f, Next, () => [Fader(Panels.Errand), Highlighter(Panels.Errand)]);
        Teach(lesson.Stage3, 0.2f, Next, () => [Fader(Panels.Tank), Highlighter(Panels.Tank)]);
        Teach(
            lesson.Stage4, 0.2f, LookAtCar + new Action(lesson.HandleStage4Click), () => Light(lesson.QuestCellPosition),
            first: () => LookAt(lesson.QuestCellPosition));
        TeachToDrag(lesson.LookAround);
    }
}
