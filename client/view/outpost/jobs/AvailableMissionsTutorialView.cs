using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The tutorial about the notice board. At its end, the player opens the first available mission.</summary>
public sealed class AvailableMissionsTutorialView : CanvasTutorialProviderView
{
    private RectTransform limit = null!;
    private RectTransform list = null!;
    private RectTransform refresh = null!;

    private AvailableMissionsWindowView Board => Get<AvailableMissionsWindowView>()!;

    private AvailableMissionView? FirstOffer => Board.AvailableMissions.FirstOrDefault();

    [Inject]
    public void Initialize(AvailableMissionsTutorialViewModel tutorial)
    {
        base.Initialize(tutorial);
        AddStage(tutorial.Firstlook, 0.2f, Next);
        AddStage(tutorial.Limit, 0.2f, Next, () => Look(limit));
        AddStage(tutorial.List, 0.2f, Next, () => Look(list));
        AddStage(tutorial.Upgrade, 1, Next, () => Look(Board.BlockedMissions.LastOrDefault()));
        AddStage(tutorial.Refresh, 0.2f, Next, () => Look(refresh));
        AddStage(tutorial.OfferIntro, 0.2f, Next, () => Look(FirstOffer));
        AddStage(tutorial.OfferFaction, 0.2f, Next, () => Look(FirstOffer?.TutorialDescriptionRect));
        AddStage(tutorial.OfferReward, 0.2f, Next, () => Look(FirstOffer?.TutorialRewardRect));
        AddStage(tutorial.OfferMoreInfo, 0.2f, () =>
            FirstOffer is { } offer ? [Fader(offer), Finger(offer.ActionButtonRect, Next + offer.InvokeActionButton)] : null);
    }

    private AreaView[] Look(Component? target) => [Fader(target, Next), Highlighter(target, Next)];
}
