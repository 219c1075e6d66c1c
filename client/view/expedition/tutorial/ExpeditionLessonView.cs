using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Expedition;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Expedition;

/// <summary>What both lessons about packing a car share: the empty seat and the way out.</summary>
public abstract class ExpeditionLessonView : CanvasTutorialProviderView
{
    private RectTransform goButton = null!;

    private IExpeditionViewModel expedition = null!;
    private ILocationsViewModel locations = null!;
    private SelectWindowTutorialViewModel picker = null!;
    private SelectHeroExpeditionTutorialProviderViewModel pickerLesson = null!;

    [Inject]
    public void Initialize(
        IExpeditionViewModel expedition,
        ILocationsViewModel locations,
        SelectWindowTutorialViewModel picker,
        SelectHeroExpeditionTutorialProviderViewModel pickerLesson)
    {
        this.expedition = expedition;
        this.locations = locations;
        this.picker = picker;
        this.pickerLesson = pickerLesson;
    }

    /// <summary>Points at the last empty seat, which opens the picker with a lesson of its own.</summary>
    protected void TeachSeat(StageFlag stage, Action? then = null) => Teach(stage, 0, () =>
    {
        HeroPanelView? seat = Get<ExpeditionView>()!.HeroPanels.LastOrDefault(panel => panel.HeroPanelViewModel.Hero.Value is null);
        return [Fader(seat), Finger(seat, OpenPicker + then)];

        void OpenPicker()
        {
            picker.TutorialViewModel = pickerLesson;
            seat!.OnClick();
        }
    });

    protected void TeachToSetOut(StageFlag stage) => Teach(stage, 1, () => [Fader(goButton), Finger(goButton, Next + SetOut)]);

    /// <summary>The first trip has no choice of places. What keeps the car from leaving is said as ever.</summary>
    private void SetOut()
    {
        bool hasCrew = expedition.HeroesSquad.Any(seat => seat.Hero.Value is not null);
        if (hasCrew && locations.AvailableLocations.FirstOrDefault() is { } place && expedition.TrySelectFreeCar()) place.GoOnMap();
        else expedition.OpenChooseLocation();
    }
}
