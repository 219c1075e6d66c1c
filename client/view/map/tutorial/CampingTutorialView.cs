using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial that leads to the camp.</summary>
public sealed class CampingTutorialView : MapLessonView
{
    [Inject]
    public void Initialize(CampingTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Camp, 0.5f, Next, () => [Fader(Panels.Camp), Finger(Panels.Camp, Next + (() => Map.GoCamping()))]);
    }
}
