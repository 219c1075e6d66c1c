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
    public void Initialize(MapOutOfFuelPopupTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.OptionBrew, 0.1f, Next, () => [Fader(brew), Highlighter(brew, Next)]);
        Teach(lesson.OptionHeli, 0.1f, Next, () => [Fader(fly), Highlighter(fly, Next)]);
        Teach(lesson.OptionWalk, 0.1f, Next, () => [Fader(walk), Highlighter(walk, Next)]);
    }
}
