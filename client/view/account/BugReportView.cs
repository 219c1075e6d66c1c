/*
 * Connects the bug report form to its view model in both directions. Text from the model reaches
 * the two input fields through SetSilently, and edits go back through OnValueChanged. The two
 * buttons call Cancel and SendLogs. Changes of Status reach ShowStatus, while the two
 * interactivity values share one local function, Unlock.
 */
namespace Brassfold.Cinderlot.View;

/// <summary>The form in which a player reports a bug.</summary>
public sealed class BugReportView : DefaultView
{
    private TextLabel headerText = null!;
    private TextLabel statusText = null!;
    private InputField emailInput = null!;
    private InputField descriptionInput = null!;
    private ButtonInfo cancelButton = null!;
    private ButtonInfo sendButton = null!;

    [Inject]
    public void Initialize(IBugReportViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(headerText, "settings_bugreport_title");
        BindInput(emailInput, "settings_bugreport_email_placeholder", viewModel.Email, viewModel.SetEmail);
        BindInput(descriptionInput, "settings_bugreport_description_placeholder", viewModel.Descripition, viewModel.SetDescription);
        BindButton(cancelButton, "settings_bugreport_button_cancel", viewModel.Cancel);
        BindButton(sendButton, "settings_bugreport_button_send", viewModel.SendLogs);
        BindLocalized(() => ShowStatus(viewModel.Status.Value), viewModel.Status);
        BindWithoutArgument(viewModel.IsInteractive, Unlock);
        BindWithoutArgument(viewModel.IsSendInteractive, Unlock);

        // Both bindings run the same function because the send button depends on both values. The
        // other controls follow IsInteractive alone, so a player can still correct the text or
        // cancel while sending is not possible.
        void Unlock()
        {
            emailInput.Interactable = descriptionInput.Interactable = cancelButton.Interactable = IsInteractive;
            sendButton.Interactable = IsInteractive && viewModel.IsSendInteractive.Value;
        }
    }

    private void BindInput(InputField input, string placeholderKey, IReadOnlyModelItem<string?> text, Action<string> edit)
    {
        BindText(input.Placeholder!, placeholderKey);
        Bind(text, input.SetSilently);
        input.OnValueChanged.Add(edit);
    }

    /// <summary>
    /// The word completes a localization key: EmailIsInvalid gives
    /// settings_bugreport_status_email_invalid in the colour badText. ReadyToSend has no word and
    /// clears the label. The switch has no default case, so a new status without an arm here throws
    /// when it is shown.
    /// </summary>
    private void ShowStatus(ReportStatus status)
    {
        (string? word, string color) = status switch
        {
            ReportStatus.EmailIsEmpty => ("email_empty", "quiet"),
            ReportStatus.EmailIsInvalid => ("email_invalid", "badText"),
            ReportStatus.DescriptionIsEmpty => ("description_empty", "quiet"),
            ReportStatus.SendingLogs => ("sending_logs", "quiet"),
            ReportStatus.SendingLogsFailed => ("sending_logs_failed", "badText"),
            ReportStatus.LogsSent => ("logs_sent", "goodText"),
            ReportStatus.ReadyToSend => (null, ""),
        };
        statusText.Text = word is null ? "" : $"<color={color}>{Localization.GetText($"settings_bugreport_status_{word}")}</color>";
        emailInput.IsRefused = status == ReportStatus.EmailIsInvalid;
    }
}
