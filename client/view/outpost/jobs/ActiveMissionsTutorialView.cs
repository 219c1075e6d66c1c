using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The tutorial about the list of missions in progress, which consists of a single text.</summary>
public sealed class ActiveMissionsTutorialView : CanvasTutorialProviderView
{
    private RectTransform missionsList = null!;

    [Inject]
    public void Initialize(ActiveMissionsTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next, () => [Fader(missionsList, Next)]);
    }
}
