using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View;

/// <summary>Points at everybody who can take the seat, for the lesson that has opened the picker.</summary>
public sealed class SelectHeroesTutorialView : CanvasTutorialProviderView
{
    private RectTransform heroesPanel = null!;

    private SelectWindowTutorialViewModel relay = null!;

    protected override ITutorialProviderViewModel? TutorialViewModel => relay.TutorialViewModel;

    [Inject]
    public void Initialize(SelectWindowTutorialViewModel relay)
    {
        this.relay = relay;
        relay.OnStageChanged += Point;
        OnUnbind(() => relay.OnStageChanged -= Point);
    }

    private void Point()
    {
        if (relay.TutorialViewModel is { } lesson) Show(0.2f, () => FindAreas(lesson));
    }

    private IEnumerable<AreaView>? FindAreas(ISelectHeroTutorialProviderViewModel lesson)
    {
        SelectHeroesView picker = Get<SelectHeroesView>()!;
        AreaView[] free = [.. InSight(picker.FreeHeroes.Select(row => Invisible(row, () => lesson.OnSelect(row.CurrentHero))))];
        if (free.Length == 0) return null;

        // Anybody will do, though the hand points at the first: the rows stand too close for a frame each.
        free[0].Type = AreaTypeEnum.FingerHighlighter;
        return [Fader(heroesPanel), .. free, .. InSight(picker.HeroesInCar.Select(row => Invisible(row, lesson.HeroInCarPressed)))];
    }
}
