using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>
/// The tutorial about the crew of a job. The player gets a gift after the last step, and the window is disabled until then.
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
    public void Initialize(MissionInfoTutorialViewModel lesson, IMissionInfoViewModel mission)
    {
        base.Initialize(lesson);
        Action end = Next + mission.DisableInteractive;
        Teach(lesson.Intro, 0.2f, Next);
        Teach(lesson.HardReq, 0.2f, Next, () => Look(power));
        Teach(lesson.FullReward, 1, Next, () => Look(fullReward));
        Teach(lesson.HardReward, 1, Next, () => [Fader(fullReward, Next), Highlighter(hardReward, Next)]);
        Teach(lesson.SoftReq, 0.2f, Next, () => Look(roles));
        Teach(lesson.SoftReward, 1, Next, () => [Fader(fullReward, Next), Highlighter(softReward, Next)]);
        Teach(lesson.TimeReq, 0.2f, Next, () => Look(time));
        Teach(lesson.Slots, 0.2f, end, () =>
            [Fader(slots, end), Highlighter(slots, end), .. Get<MissionInfoView>()!.HeroPanels.Select(seat => Invisible(seat, end))]);
    }

    private AreaView[] Look(RectTransform target) => [Fader(target, Next), Highlighter(target, Next)];
}
