using Brassfold.Common.Model.Account;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Asks a player who already has an account with a sign-in key for confirmation before he creates a new guest account.</summary>
public sealed class NewAccountDialogueState(IMessageInfo messageInfo, IAccountManager accounts)
    : QuestionState<SwitchAccountContinueState, SwitchAccountEntryState>(
        messageInfo, "login_new_town_title", "login_new_town_text", "login_new_town_accept", "close")
{
    // Requested only after the confirmation. Otherwise, if the game is loaded again after a lost connection, it could create the account
    // although the player has declined.
    protected override void OnAccept() => accounts.RequestNewAccount();
}
