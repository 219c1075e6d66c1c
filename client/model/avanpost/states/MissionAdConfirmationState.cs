using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

/// <summary>Asks whether to watch a video that brings a mission to its end sooner.</summary>
public abstract class MissionAdConfirmationState(IMessageInfo messageInfo, string textKey, Action showVideo)
    : QuestionState<ActiveMissionsState, ActiveMissionsState>(messageInfo, "general_confirmation", textKey, "buyout_yes", "general_no")
{
    protected override void OnAccept() => showVideo();
}

/// <summary>The video ends the mission.</summary>
public sealed class CompleteMissionAdConfirmationState(IAvanpostModel avanpost, IMessageInfo messageInfo)
    : MissionAdConfirmationState(messageInfo, "jobsboard_mission_adconfirm_complete", avanpost.AdCompleteMission);

/// <summary>The video cuts some minutes from the mission.</summary>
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
