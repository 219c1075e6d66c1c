using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>The tutorial about the notice board. At its end, the player opens the first available job.</summary>
public sealed class AvailableMissionsTutorialView : CanvasTutorialProviderView
{
    private RectTransform limit = null!;
    private RectTransform list = null!;
    private RectTransform refresh = null!;

    private AvailableMissionsWindowView Board => Get<AvailableMissionsWindowView>()!;

    private AvailableMissionView? FirstOffer => Board.AvailableMissions.FirstOrDefault();

    [Inject]
    public void Initialize(AvailableMissionsTutorialViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Firstlook, 0.2f, Next);
        Teach(lesson.Limit, 0.2f, Next, () => Look(limit));
        Teach(lesson.List, 0.2f, Next, () => Look(list));
        Teach(lesson.Upgrade, 1, Next, () => Look(Board.BlockedMissions.LastOrDefault()));
        Teach(lesson.Refresh, 0.2f, Next, () => Look(refresh));
        Teach(lesson.OfferIntro, 0.2f, Next, () => Look(FirstOffer));
        Teach(lesson.OfferFaction, 0.2f, Next, () => Look(FirstOffer?.TutorialDescriptionRect));
        Teach(lesson.OfferReward, 0.2f, Next, () => Look(FirstOffer?.TutorialRewardRect));
        Teach(lesson.OfferMoreInfo, 0.2f, () =>
            FirstOffer is { } offer ? [Fader(offer), Finger(offer.ActionButtonRect, Next + offer.InvokeActionButton)] : null);
    }

    private AreaView[] Look(Component? target) => [Fader(target, Next), Highlighter(target, Next)];
}
