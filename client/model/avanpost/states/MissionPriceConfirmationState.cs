using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

/// <summary>Asks before hard currency is spent at the board. Whoever opens it has written its price and its action.</summary>
public abstract class MissionPriceConfirmationState<TBack>(IMessageWithPriceInfo messageInfo, string textKey)
    : DialogueWithPriceDowntownState(messageInfo)
    where TBack : IState
{
    protected override ITransition<IState> CloseTransition => new Transition<TBack>();

    protected override string AcceptTextKey => "yes";

    /// <summary>The price may be another after a login, so the player is not asked to pay the old one.</summary>
    public override Type GetPendingStateType() => typeof(TBack);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_confirmation", textKey);
    }
}

/// <summary>The question for ending missions early.</summary>
public sealed class ForceMissionCompleteConfirmationState(IMessageWithPriceInfo messageInfo)
    : MissionPriceConfirmationState<ActiveMissionsState>(messageInfo, "jobsboard_mission_force_return_confirmation");

/// <summary>The question for a new board. It warns whoever could take nothing from it today.</summary>
public sealed class ForceMissionsRefreshConfirmationState(IMessageWithPriceInfo messageInfo, IAvanpostModel avanpost)
    : MissionPriceConfirmationState<AvailableMissionsState>(messageInfo, "jobsboard_mission_force_refresh_confirmation")
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (avanpost.MissionsLimitUsed.Value >= avanpost.MissionsLimitMax.Value)
            MessageInfo.TextKey.Set("jobsboard_mission_force_refresh_overlimit");
    }
}

/// <summary>The question for one more slot.</summary>
public sealed class MissionUnlockConfirmationState(IMessageWithPriceInfo messageInfo)
    : MissionPriceConfirmationState<AvailableMissionsState>(messageInfo, "jobsboard_mission_unlock_confirmation");
