using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial about fuel and about moving the map.</summary>
public sealed class MapMoveTutorialView : MapLessonView
{
    private MapMoveTutorialViewModel lesson = null!;

    [Inject]
    public void Initialize(MapMoveTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        this.lesson = lesson;
        Teach(
            lesson.Fuel, 0.2f, GoOn, () => [Fader(Panels.Tank), Highlighter(Panels.Tank)],
            first: () => lesson.EnableCameraControll(false));
        TeachToDrag(lesson.CameraMove);
    }

    private void GoOn()
    {
        Next();
        lesson.EnableCameraControll(true);
    }
}
