using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The short version of the tutorial about the notice board.</summary>
public sealed class AvialableMissionsTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform list = null!;
    private RectTransform factions = null!;
    private RectTransform refresh = null!;

    private AvailableMissionView? FirstOffer => Get<AvailableMissionsWindowView>()!.AvailableMissions.FirstOrDefault();

    [Inject]
    public void Initialize(AvailableMisiionsTutorialSecondViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Firstlook, 0.2f, Next, () => [Fader(list, Next)]);
        AddStage(tutorial.Offer, 0.2f, Next, () => [Fader(FirstOffer, Next)]);
        AddStage(tutorial.Faction, 0.2f, Next, () => [Fader(factions), Highlighter(factions)]);
        AddStage(tutorial.Refresh, 0.2f, Next, () => [Fader(refresh, Next)]);
        AddStage(tutorial.CheckOffer, 0.2f, () =>
            FirstOffer is { } offer ? [Fader(offer), Finger(offer.ActionButtonRect, Next + offer.InvokeActionButton)] : null);
    }
}
