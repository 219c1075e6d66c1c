namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Asks for confirmation before the player deletes his account.</summary>
public sealed class DeleteConfirmationState(IMessageInfo messageInfo) : QuestionState<DeleteConfirmationConfirmationState, SettingsState>(
    messageInfo, "delete_account_confirm_header", "delete_account_confirm_message",
    "delete_account_confirm_button", "dismiss_button_decline")
{
    protected override bool IsFinal => true;
}

/// <summary>Asks for confirmation a second time before the account is deleted.</summary>
public sealed class DeleteConfirmationConfirmationState(IMessageInfo messageInfo) : QuestionState<DeleteAccountState, SettingsState>(
    messageInfo, "delete_account_confirm_confirm_header", "delete_account_confirm_confirm_message",
    "delete_account_confirm_confirm_button", "dismiss_button_decline")
{
    protected override bool IsFinal => true;
}

/// <summary>Informs the player that his account was deleted. Then logs him out.</summary>
public sealed class DeleteCompletedState(IMessageInfo messageInfo)
    : NoticeState<LogoutState>(messageInfo, "delete_account_completed_header", "delete_account_completed_message");

/// <summary>Informs the player that his account could not be deleted.</summary>
public sealed class DeleteFailedState(IMessageInfo messageInfo)
    : NoticeState<SettingsState>(messageInfo, "delete_account_failed_header", "delete_account_failed_message");
