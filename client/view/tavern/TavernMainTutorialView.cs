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
    public void Initialize(BarTutorialViewModel lesson, ITavernViewModel tavern)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.CharList, 0.2f, Next, () => [Fader(heroes), Highlighter(heroes, Next)]);
        Teach(lesson.Info, 0.2f, Next, () => [Fader(upperPanel), Highlighter(filter), Highlighter(capacity)]);
        Teach(lesson.Upgrade, 1, Next, () => [Fader(upgradeButton), Highlighter(upgradeButton)]);
        Teach(lesson.TransitionToRecruit, 1, () => [Fader(recruitsButton), Finger(recruitsButton, tavern.ShowAvailableMercenaries + Next)]);
    }
}
