using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Warehouse;

/// <summary>The tutorial in which the player merges a talisman into another one.</summary>
public sealed class TalismanUpgradeTutorialView : CanvasTutorialProviderView
{
    private RectTransform window = null!;
    private RectTransform stats = null!;
    private RectTransform mergeButton = null!;
    private TalismanUpgradeTutorialViewModel lesson = null!;

    [Inject]
    public void Initialize(TalismanUpgradeTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        this.lesson = lesson;
        Teach(lesson.Intro, 0.2f, Next, () => [Fader(window)]);
        Teach(lesson.Info, 0.2f, Next, () => [Fader(window), Highlighter(stats)]);
        Teach(lesson.Choose, 0.2f, PointAtSacrifice);
        Teach(lesson.Merge, 0.2f, () => [Fader(window), Finger(mergeButton, lesson.TutorialUpgradeTalisman + Next)]);
    }

    private AreaView[]? PointAtSacrifice()
    {
        // The talisman moves to the top of the list. Further down, the tutorial's text could cover it.
        if (lesson.GetSacrificeItemViewModel() is not { } sacrifice || Get<TalismanWindowView>()!.PutFirst(sacrifice) is not { } cell)
            return null;

        return [Fader(window), Finger(cell, (() => lesson.TutorialSelectItem(sacrifice.Id)) + Next)];
    }
}
