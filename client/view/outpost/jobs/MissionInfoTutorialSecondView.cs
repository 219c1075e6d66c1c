using Brassfold.Cinderlot.View.Tutorial;
using Brassfold.Cinderlot.ViewModel.Avanpost;
using Brassfold.Cinderlot.ViewModel.Tutorial;

namespace Brassfold.Cinderlot.View.Avanpost.Missions;

/// <summary>
/// The short version of the tutorial about the crew of a mission. After the last step, the player cannot start the mission until he has
/// received a gift.
/// </summary>
public sealed class MissionInfoTutorialSecondView : CanvasTutorialProviderView
{
    private RectTransform needs = null!;
    private RectTransform power = null!;
    private RectTransform roles = null!;
    private RectTransform slots = null!;
    private RectTransform send = null!;

    [Inject]
    public void Initialize(MissionInfoTutorialSecondViewModel tutorial, IMissionInfoViewModel mission)
    {
        base.Initialize(tutorial);
        Action end = Next + mission.DisableInteractive;
        AddStage(tutorial.Intro, 1, Next);
        AddStage(tutorial.Req, 0.2f, Next, () => [Fader(needs, Next)]);
        AddStage(tutorial.HardReq, 0.2f, Next, () => [Fader(power), Highlighter(power, Next)]);
        AddStage(tutorial.SoftReq, 0.2f, Next, () => [Fader(roles), Highlighter(roles, Next)]);
        AddStage(tutorial.Slots, 0.2f, Next, () => [Fader(slots, Next + Get<MissionInfoView>()!.HeroPanels[0].OnClick)]);
        AddStage(tutorial.Send, 1, end, () => [Fader(send, end)]);
    }
}
