using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The short tutorial about the tavern. At its end, the player opens the list of recruits.</summary>
public sealed class TavernMainTutorial2View : CanvasTutorialProviderView
{
    private RectTransform heroes = null!;
    private RectTransform upgradeButton = null!;
    private RectTransform recruitsButton = null!;

    [Inject]
    public void Initialize(BarTutorial2ViewModel tutorial, ITavernViewModel tavern)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.3f, Next, () => [Fader(heroes)]);
        AddStage(tutorial.Upgrade, 0.3f, Next, () => [Fader(upgradeButton), Highlighter(upgradeButton)]);
        AddStage(tutorial.ToRecruits, 0.3f, () => [Fader(recruitsButton), Finger(recruitsButton, Next + tavern.ShowAvailableMercenaries)]);
    }
}
