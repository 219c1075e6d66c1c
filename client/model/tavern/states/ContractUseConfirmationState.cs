using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Asks whether the picked contract is to be used up.</summary>
public sealed class ContractUseConfirmationState(IMessageInfo messageInfo, ITavernRecrutingModel recruiting)
    : DialogueState(messageInfo)
{
    protected override ITransition<IState> AcceptTransition => new Transition<TavernAvailableMercenariesState>();
    protected override ITransition<IState> DeclineTransition => new Transition<ContractSelectState>();

    public override void OnEnter(Args? args)
    {
        MessageInfo.Show("tavern_contractuseconfirmation_title", "tavern_contractuseconfirmation_message");
        base.OnEnter(args);
    }

    protected override void OnAccept() => recruiting.ForceGenerateNewMercenariesUsingContract();
}
