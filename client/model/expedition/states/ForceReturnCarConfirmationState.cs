namespace Brassfold.Cinderlot.Model.Fsm.Expedition;

/// <summary>
/// Asks for confirmation before the player pays for the immediate return of a car that its heroes are pushing home. The caller must set the
/// price and the action.
/// </summary>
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
