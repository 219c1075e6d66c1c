namespace Brassfold.Common.View;

/// <summary>A panel with which a tester sends the log in one click. He can drag it off what it covers.</summary>
public sealed class ReportTool : ImmediatePanel, IDragHandler
{
    [SetByCode]
    private IBugReportViewModel viewModel = null!;

    /// <summary>The sender's address, for which the panel does not ask.</summary>
    public string Email { get; set; } = "tester@example.com";

    /// <summary>The height of a line, as a share of the screen's.</summary>
    public float RelativeHeight { get; set; } = 0.0175f;

    public Color Nornal { get; set; } = new(1, 0.5f, 0);

    public Color Hover { get; set; } = new(1, 0.3f, 0);

    public Color Active { get; set; } = new(1, 0.1f, 0);

    private string StatusText => viewModel.Status.Value switch
    {
        ReportStatus.SendingLogs => "Sending logs...",
        ReportStatus.SendingLogsFailed => "Sending logs failed",
        ReportStatus.LogsSent => "Logs successfully sent",
        _ => "Logs ready to send",
    };

    [Inject]
    public void Initialize(IBugReportViewModel viewModel) => this.viewModel = viewModel;

    public void OnDrag(PointerEvent pointer)
    {
        Transform screen = RectTransform.Parent!;
        PointerEvent before = pointer with { Position = pointer.Position - pointer.Delta };
        RectTransform.AnchoredPosition += pointer.PointIn(screen) - before.PointIn(screen);
    }

    protected override void OnPanel()
    {
        PanelStyle style = GetStyle();
        BeginVertical();
        Label("ReportTool", style);
        Label($"Status: {StatusText}", style);
        if (viewModel.Status.Value != ReportStatus.SendingLogs && Button("Send", style)) Send();
        EndVertical();
    }

    private PanelStyle GetStyle()
    {
        float height = Math.Clamp(RelativeHeight, 0, 1) * RectTransform.Parent!.RectTransform.Rect.Height;
        float fontSize = Math.Max(1, MathF.Floor(height * 0.75f));
        return new() { Height = height, FontSize = fontSize, Normal = Nornal, Hover = Hover, Active = Active };
    }

    private void Send()
    {
        viewModel.SetEmail(Email);
        viewModel.SetDescription("This log sent from report tool on custom apk build");
        viewModel.SendLogsForce();
    }
}
