namespace Brassfold.Common.View;

/// <summary>Warns that the server will be closed for maintenance.</summary>
/// <remarks>Part of the public API. The game itself does not show this message.</remarks>
public sealed class MaintenanceUpcomingMessageView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;
    private ButtonInfo acceptButton = null!;

    [Inject]
    public void Initialize(IMaintenanceUpcomingMessageViewModel viewModel)
    {
        base.Initialize(viewModel);
        IReadOnlyModelItem<DateTime> since = viewModel.MaintenanceSince;
        IReadOnlyModelItem<DateTime> until = viewModel.MaintenanceUntil;

        BindText(title, "maintenancecoming_title");
        BindLocalized(() => MaintenanceMessageView.ShowTimes(message, "maintenancecoming_message", since.Value, until.Value), since, until);
        BindButton(acceptButton, "ok", viewModel.Accept);
        Bind(viewModel.AcceptInteractable, acceptButton.SetInteractable);
    }
}
