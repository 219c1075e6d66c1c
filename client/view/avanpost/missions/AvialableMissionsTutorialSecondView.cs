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
    public void Initialize(AvailableMisiionsTutorialSecondViewModel lesson)
    {
        base.Initialize(lesson);
        Teach(lesson.Firstlook, 0.2f, Next, () => [Fader(list, Next)]);
        Teach(lesson.Offer, 0.2f, Next, () => [Fader(FirstOffer, Next)]);
        Teach(lesson.Faction, 0.2f, Next, () => [Fader(factions), Highlighter(factions)]);
        Teach(lesson.Refresh, 0.2f, Next, () => [Fader(refresh, Next)]);
        Teach(lesson.CheckOffer, 0.2f, () =>
            FirstOffer is { } offer ? [Fader(offer), Finger(offer.ActionButtonRect, Next + offer.InvokeActionButton)] : null);
    }
}
