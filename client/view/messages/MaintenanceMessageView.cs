namespace Brassfold.Common.View;

/// <summary>Shows until when the server is closed for maintenance.</summary>
public sealed class MaintenanceMessageView : DefaultAnimatedView
{
    private TextLabel title = null!;
    private TextLabel message = null!;

    [Inject]
    public void Initialize(IMaintenanceMessageViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(title, "servermaintenance_title");
        BindLocalized(() => ShowTimes(message, "servermaintenance_message", viewModel.MaintenanceUntil.Value), viewModel.MaintenanceUntil);
    }

    /// <summary>Writes a text with times, which it converts to local time. If a time is still unknown, the label does not change.</summary>
    internal static void ShowTimes(TextLabel label, string key, params DateTime[] utcTimes)
    {
        if (utcTimes.Contains(default)) return;

        object[] times = [.. utcTimes.Select(time => Helper.GetLocalTimeText(time, label.Stage.TimeProvider))];
        label.Text = label.Stage.Container.Resolve<ILocalization>().GetText(key, times);
    }
}
