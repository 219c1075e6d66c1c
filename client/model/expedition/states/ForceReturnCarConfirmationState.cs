namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

/// <summary>Sells the early return of a pushed car. Whoever opens it has set the price and what a click does.</summary>
public sealed class ForceReturnCarConfirmationState(IMessageWithPriceInfo messageInfo) : DialogueWithPriceDowntownState(messageInfo)
{
    protected override ITransition<IState> CloseTransition => new Transition<GarageState>();
    protected override string AcceptTextKey => "yes";

    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        MessageInfo.Show("general_confirmation", "expedition_force_return_confirmation");
    }
}
