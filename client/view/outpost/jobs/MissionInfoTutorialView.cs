using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>
/// The tutorial about the crew of a mission. After the last step, the player cannot start the mission until he has received a gift.
/// </summary>
public sealed class MissionInfoTutorialView : CanvasTutorialProviderView
{
    private RectTransform power = null!;
    private RectTransform roles = null!;
    private RectTransform time = null!;
    private RectTransform fullReward = null!;
    private RectTransform hardReward = null!;
    private RectTransform softReward = null!;
    private RectTransform slots = null!;

    [Inject]
    public void Initialize(MissionInfoTutorialViewModel tutorial, IMissionInfoViewModel mission)
    {
        base.Initialize(tutorial);
        Action end = Next + mission.DisableInteractive;
        AddStage(tutorial.Intro, 0.2f, Next);
        AddStage(tutorial.HardReq, 0.2f, Next, () => Look(power));
        AddStage(tutorial.FullReward, 1, Next, () => Look(fullReward));
        AddStage(tutorial.HardReward, 1, Next, () => [Fader(fullReward, Next), Highlighter(hardReward, Next)]);
        AddStage(tutorial.SoftReq, 0.2f, Next, () => Look(roles));
        AddStage(tutorial.SoftReward, 1, Next, () => [Fader(fullReward, Next), Highlighter(softReward, Next)]);
        AddStage(tutorial.TimeReq, 0.2f, Next, () => Look(time));
        AddStage(tutorial.Slots, 0.2f, end, () =>
            [Fader(slots, end), Highlighter(slots, end), .. Get<MissionInfoView>()!.HeroPanels.Select(panel => Invisible(panel, end))]);
    }

    private AreaView[] Look(RectTransform target) => [Fader(target, Next), Highlighter(target, Next)];
}
