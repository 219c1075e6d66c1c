using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Map;

/// <summary>The tutorial about the three ways to continue with an empty tank.</summary>
public sealed class OutOfFuelPopupTutorialView : CanvasTutorialProviderView
{
    private RectTransform brew = null!;
    private RectTransform fly = null!;
    private RectTransform walk = null!;

    [Inject]
    public void Initialize(MapOutOfFuelPopupTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.OptionBrew, 0.1f, Next, () => [Fader(brew), Highlighter(brew, Next)]);
        AddStage(tutorial.OptionHeli, 0.1f, Next, () => [Fader(fly), Highlighter(fly, Next)]);
        AddStage(tutorial.OptionWalk, 0.1f, Next, () => [Fader(walk), Highlighter(walk, Next)]);
    }
}
