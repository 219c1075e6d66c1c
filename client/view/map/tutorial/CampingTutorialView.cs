using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The way to the camp.</summary>
public sealed class CampingTutorialView : MapLessonView
{
    private CampingTutorialViewModel lesson = null!;

    protected override ITutorialProviderViewModel TutorialViewModel => lesson;

    [Inject]
    public void Initialize(CampingTutorialViewModel lesson)
    {
        this.lesson = lesson;
        Teach(lesson.Camp, 0.5f, Next, () => [Fader(Panels.Camp), Finger(Panels.Camp, Next + (() => Map.GoCamping()))]);
    }
}
