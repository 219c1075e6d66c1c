using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tavern;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>The long tutorial about the tavern. At its end, the player opens the list of recruits.</summary>
public sealed class TavernMainTutorialView : CanvasTutorialProviderView
{
    private RectTransform heroes = null!;
    private RectTransform upperPanel = null!;
    private RectTransform capacity = null!;
    private RectTransform filter = null!;
    private RectTransform upgradeButton = null!;
    private RectTransform recruitsButton = null!;

    [Inject]
    public void Initialize(BarTutorialViewModel tutorial, ITavernViewModel tavern)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.CharList, 0.2f, Next, () => [Fader(heroes), Highlighter(heroes, Next)]);
        AddStage(tutorial.Info, 0.2f, Next, () => [Fader(upperPanel), Highlighter(filter), Highlighter(capacity)]);
        AddStage(tutorial.Upgrade, 1, Next, () => [Fader(upgradeButton), Highlighter(upgradeButton)]);
        AddStage(tutorial.TransitionToRecruit, 1, () =>
            [Fader(recruitsButton), Finger(recruitsButton, tavern.ShowAvailableMercenaries + Next)]);
    }
}
