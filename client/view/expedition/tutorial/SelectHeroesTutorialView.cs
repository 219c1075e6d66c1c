using Brassfold.Cinderlot.Model.Tutorial;
using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View;

/// <summary>Lets the player choose any free hero for the selected slot. Part of both tutorials about preparing an expedition.</summary>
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
        if (relay.TutorialViewModel is { } tutorial) Show(0.2f, () => FindAreas(tutorial));
    }

    private IEnumerable<AreaView>? FindAreas(ISelectHeroTutorialProviderViewModel tutorial)
    {
        SelectHeroesView picker = Get<SelectHeroesView>()!;
        AreaView[] free = [.. GetVisible(picker.FreeHeroes.Select(row => Invisible(row, () => tutorial.OnSelect(row.CurrentHero))))];
        if (free.Length == 0) return null;

        // The player may select any free hero, although the hand points at the first one. The rows are too close to each other for a frame
        // around each.
        free[0].Type = AreaTypeEnum.FingerHighlighter;
        return [Fader(heroesPanel), .. free, .. GetVisible(picker.HeroesInCar.Select(row => Invisible(row, tutorial.HeroInCarPressed)))];
    }
}
