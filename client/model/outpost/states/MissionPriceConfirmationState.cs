using Brassfold.Cinderlot.Model.Avanpost;

namespace Brassfold.Cinderlot.Model.Fsm.Avanpost.Missions;

/// <summary>Asks for confirmation before the player spends gems on missions. The caller must set the price and the action.</summary>
public abstract class MissionPriceConfirmationState<TBack>(IMessageWithPriceInfo messageInfo, string textKey)
    : DialogueWithPriceDowntownState(messageInfo)
    where TBack : IState
{
    protected override ITransition<IState> CloseTransition => new Transition<TBack>();

    protected override string AcceptTextKey => "yes";

    /// <summary>
    /// Returns the state after a reconnect: the list of missions instead of this window, because the price may have changed.
    /// </summary>
    public override Type GetPendingStateType() => typeof(TBack);

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_confirmation", textKey);
    }
}

/// <summary>Asks for confirmation before the player pays to end missions early.</summary>
public sealed class ForceMissionCompleteConfirmationState(IMessageWithPriceInfo messageInfo)
    : MissionPriceConfirmationState<ActiveMissionsState>(messageInfo, "jobsboard_mission_force_return_confirmation");

/// <summary>Asks for confirmation before the player pays for new missions. Warns him if he has reached his daily limit.</summary>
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

/// <summary>Asks for confirmation before the player buys another slot for missions.</summary>
public sealed class MissionUnlockConfirmationState(IMessageWithPriceInfo messageInfo)
    : MissionPriceConfirmationState<AvailableMissionsState>(messageInfo, "jobsboard_mission_unlock_confirmation");
