using Brassfold.Cinderlot.Model.Expedition;

namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

/// <summary>Asks for confirmation before the player buys the missing fuel.</summary>
public sealed class AddFuelDialogState(IMessageWithPriceInfo messageInfo, IGarageModel garage) : DialogueWithPriceDowntownState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<ExpeditionEntryState>();
    protected override string AcceptTextKey => "expedition_add_fuel_accept";
    protected override string DeclineTextKey => "expedition_add_fuel_decline";

    /// <summary>
    /// Returns the state after a reconnect. It is not this window, because the arguments of its text are deleted when it closes.
    /// </summary>
    public override Type GetPendingStateType() => CloseTransition.ToState;

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("expedition_add_fuel_title", "expedition_add_fuel_message");
    }

    protected override void OnAccept() => garage.ConfirmAddFuelForHard();
}

/// <summary>Asks whether the player wants to watch a video for fuel.</summary>
public sealed class FuelAdsConfirmationDialogueState(IMessageInfo messageInfo, IGarageModel garage)
    : QuestionState<ExpeditionEntryState, ExpeditionEntryState>(
        messageInfo, "general_confirmation", "expedition_fuel_ads_message", "buyout_yes", "general_no")
{
    protected override void OnAccept() => garage.AddFuelForAds();
}
