using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>
/// The short version of the tutorial about the crew of a job. The player gets a gift after the last step, and the window is disabled until
/// then.
/// </summary>
public sealed class MissionInfoTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform needs = null!;
    private RectTransform power = null!;
    private RectTransform roles = null!;
    private RectTransform slots = null!;
    private RectTransform send = null!;

    [Inject]
    public void Initialize(MissionInfoTutorialSecondViewModel lesson, IMissionInfoViewModel mission)
    {
        base.Initialize(lesson);
        Action end = Next + mission.DisableInteractive;
        Teach(lesson.Intro, 1, Next);
        Teach(lesson.Req, 0.2f, Next, () => [Fader(needs, Next)]);
        Teach(lesson.HardReq, 0.2f, Next, () => [Fader(power), Highlighter(power, Next)]);
        Teach(lesson.SoftReq, 0.2f, Next, () => [Fader(roles), Highlighter(roles, Next)]);
        Teach(lesson.Slots, 0.2f, Next, () => [Fader(slots, Next + Get<MissionInfoView>()!.HeroPanels[0].OnClick)]);
        Teach(lesson.Send, 1, end, () => [Fader(send, end)]);
    }
}
