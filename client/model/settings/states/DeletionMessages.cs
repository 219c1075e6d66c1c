namespace Brassfold.Cinderlot.Model.Fsm.Downtown;

/// <summary>Asks before deleting the account.</summary>
public sealed class DeleteConfirmationState(IMessageInfo messageInfo) : QuestionState<DeleteConfirmationConfirmationState, SettingsState>(
    messageInfo, "delete_account_confirm_header", "delete_account_confirm_message",
    "delete_account_confirm_button", "dismiss_button_decline")
{
    protected override bool IsFinal => true;
}

/// <summary>Asks once more.</summary>
public sealed class DeleteConfirmationConfirmationState(IMessageInfo messageInfo) : QuestionState<DeleteAccountState, SettingsState>(
    messageInfo, "delete_account_confirm_confirm_header", "delete_account_confirm_confirm_message",
    "delete_account_confirm_confirm_button", "dismiss_button_decline")
{
    protected override bool IsFinal => true;
}

/// <summary>The account is gone; only logging out is left.</summary>
public sealed class DeleteCompletedState(IMessageInfo messageInfo)
    : NoticeState<LogoutState>(messageInfo, "delete_account_completed_header", "delete_account_completed_message");

/// <summary>The account is still there.</summary>
public sealed class DeleteFailedState(IMessageInfo messageInfo)
    : NoticeState<SettingsState>(messageInfo, "delete_account_failed_header", "delete_account_failed_message");
