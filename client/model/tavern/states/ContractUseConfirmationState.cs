using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Asks whether the picked contract is to be used up.</summary>
public sealed class ContractUseConfirmationState(IMessageInfo messageInfo, ITavernRecrutingModel recruiting)
    : QuestionState<TavernAvailableMercenariesState, ContractSelectState>(
        messageInfo, "tavern_contractuseconfirmation_title", "tavern_contractuseconfirmation_message",
        "tavern_contractuseconfirmation_accept", "question_not_now")
{
    protected override void OnAccept() => recruiting.ForceGenerateNewMercenariesUsingContract();
}
