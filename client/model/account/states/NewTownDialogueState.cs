using Brassfold.Common.Model.Account;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Makes sure that whoever has a town behind his key wants to begin another as a guest.</summary>
public sealed class NewTownDialogueState(IMessageInfo messageInfo, IAccountManager accounts)
    : QuestionState<SwitchAccountContinueState, SwitchAccountEntryState>(
        messageInfo, "login_new_town_title", "login_new_town_text", "login_new_town_accept", "close")
{
    // Not before: the next load would begin the town, also after a no.
    protected override void OnAccept() => accounts.RequestNewAccount();
}
