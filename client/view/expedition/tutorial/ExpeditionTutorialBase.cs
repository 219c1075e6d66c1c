using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>The base class of both tutorials about preparing an expedition.</summary>
public abstract class ExpeditionTutorialBase : CanvasTutorialProviderView
{
    private RectTransform goButton = null!;

    private IExpeditionViewModel expedition = null!;
    private ILocationsViewModel locations = null!;
    private SelectWindowTutorialViewModel picker = null!;
    private SelectHeroExpeditionTutorialProviderViewModel heroListTutorial = null!;

    [Inject]
    public void Initialize(
        IExpeditionViewModel expedition,
        ILocationsViewModel locations,
        SelectWindowTutorialViewModel picker,
        SelectHeroExpeditionTutorialProviderViewModel heroListTutorial)
    {
        this.expedition = expedition;
        this.locations = locations;
        this.picker = picker;
        this.heroListTutorial = heroListTutorial;
    }

    /// <summary>
    /// Adds a stage that points at the last empty slot. A click on the slot opens the list of heroes, which has its own tutorial.
    /// </summary>
    protected void AddSlotStage(StageFlag stage, Action? then = null) => AddStage(stage, 0, () =>
    {
        HeroPanelView? slot = Get<ExpeditionView>()!.HeroPanels.LastOrDefault(panel => panel.HeroPanelViewModel.Hero.Value is null);
        return [Fader(slot), Finger(slot, OpenPicker + then)];

        void OpenPicker()
        {
            picker.TutorialViewModel = heroListTutorial;
            slot!.OnClick();
        }
    });

    protected void AddDepartureStage(StageFlag stage) => AddStage(stage, 1, () => [Fader(goButton), Finger(goButton, Next + SetOut)]);

    /// <summary>
    /// Sends the car to the first available location, so that the player need not choose one. If the car cannot leave yet, the player gets
    /// the same messages as without a tutorial.
    /// </summary>
    private void SetOut()
    {
        bool hasCrew = expedition.HeroesSquad.Any(slot => slot.Hero.Value is not null);
        if (hasCrew && locations.AvailableLocations.FirstOrDefault() is { } location && expedition.TrySelectFreeCar()) location.GoOnMap();
        else expedition.OpenChooseLocation();
    }
}
