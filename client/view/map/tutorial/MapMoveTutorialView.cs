using System.Numerics;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>Fuel, and looking around, which goes on until the player has dragged the map.</summary>
public sealed class MapMoveTutorialView : MapLessonView
{
    private const float FarEnough = 2;

    private MapMoveTutorialViewModel lesson = null!;
    private Vector2? startedFrom;

    private Vector2 Sight => Land.MapCamera.Transform.LocalPosition.XY();

    [Inject]
    public void Initialize(MapMoveTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        this.lesson = lesson;
        Teach(
            lesson.Fuel, 0.2f, GoOn, () => [Fader(Panels.Tank), Highlighter(Panels.Tank)],
            first: () => lesson.EnableCameraControll(false));
        Teach(lesson.CameraMove, 0.9f, () => [new AreaWithBorderArrowsView(Panels.FreeMap)], first: () => startedFrom = Sight);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!lesson.CameraMove || startedFrom is not { } start || Vector2.Distance(start, Sight) < FarEnough) return;

        startedFrom = null;
        Next();
    }

    private void GoOn()
    {
        Next();
        lesson.EnableCameraControll(true);
    }
}
