using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

/// <summary>Asks for confirmation before the player watches a video that shortens or completes a mission.</summary>
public abstract class MissionAdConfirmationState(IMessageInfo messageInfo, string textKey, Action showVideo)
    : QuestionState<ActiveMissionsState, ActiveMissionsState>(messageInfo, "general_confirmation", textKey, "buyout_yes", "general_no")
{
    protected override void OnAccept() => showVideo();
}

/// <summary>Asks whether to watch a video that completes the mission.</summary>
public sealed class CompleteMissionAdConfirmationState(IAvanpostModel avanpost, IMessageInfo messageInfo)
    : MissionAdConfirmationState(messageInfo, "jobsboard_mission_adconfirm_complete", avanpost.AdCompleteMission);

/// <summary>Asks whether to watch a video that shortens the mission by some minutes.</summary>
public sealed class ReduceMissionTimerAdConfirmationState(IAvanpostModel avanpost, IMessageInfo messageInfo)
    : MissionAdConfirmationState(messageInfo, "jobsboard_mission_adconfirm_cut_timer", avanpost.ReduceMissionTimerByAds)
{
    private readonly IAvanpostModel avanpost = avanpost;

    public override void OnEnter(Args? args)
    {
        MessageInfo.SetArgsForText(avanpost.ReduceMissionTimerAd);
        base.OnEnter(args);
    }
}
