namespace Brassfold.Common.View;

/// <summary>Says until when the server is closed.</summary>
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

    /// <summary>Writes nothing while one of the times is not known.</summary>
    internal static void ShowTimes(TextLabel label, string key, params DateTime[] utcTimes)
    {
        if (utcTimes.Contains(default)) return;

        object[] times = [.. utcTimes.Select(time => Helper.GetLocalTimeText(time, label.Stage.TimeProvider))];
        label.Text = label.Stage.Container.Resolve<ILocalization>().GetText(key, times);
    }
}
