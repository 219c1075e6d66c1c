using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The lesson about the jobs under way.</summary>
public sealed class ActiveMissionsTutorialView : CanvasTutorialProviderView
{
    private RectTransform missionsList = null!;
    private ActiveMissionsTutorialViewModel lesson = null!;

    protected override ITutorialProviderViewModel TutorialViewModel => lesson;

    [Inject]
    public void Initialize(ActiveMissionsTutorialViewModel lesson)
    {
        this.lesson = lesson;
        Teach(lesson.Intro, 0.2f, Next, () => [Fader(missionsList, Next)]);
    }
}
