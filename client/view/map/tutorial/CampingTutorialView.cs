using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial that shows the player how to open the camp.</summary>
public sealed class CampingTutorialView : MapTutorialBase
{
    [Inject]
    public void Initialize(CampingTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Camp, 0.5f, Next, () => [Fader(Panels.Camp), Finger(Panels.Camp, Next + (() => Map.GoCamping()))]);
    }
}
