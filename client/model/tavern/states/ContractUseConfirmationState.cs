/*
 * Leads to the recruit list or back to the contract selection, and on acceptance starts the
 * contract request in the recruiting model.
 */
using Brassfold.Cinderlot.Model.Tavern;

namespace Brassfold.Cinderlot.Model.Fsm.Tavern;

/// <summary>Asks for confirmation before the player uses the selected contract.</summary>
public sealed class ContractUseConfirmationState(IMessageInfo messageInfo, ITavernRecrutingModel recruiting)
    : QuestionState<TavernAvailableMercenariesState, ContractSelectState>(
        messageInfo, "tavern_contractuseconfirmation_title", "tavern_contractuseconfirmation_message",
        "tavern_contractuseconfirmation_accept", "question_not_now")
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        // HasFreeRecruit is read on every entry, so the warning replaces the standard text only
        // while a free recruit would be lost.
        if (recruiting.HasFreeRecruit) MessageInfo.TextKey.Set("tavern_free_recruit_leaves");
    }

    protected override void OnAccept() => recruiting.ForceGenerateNewMercenariesUsingContract();
}
