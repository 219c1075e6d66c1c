namespace Brassfold.Common.View;

/// <summary>A panel with which a tester sends the log in one click. If the panel covers something, the tester can drag it away.</summary>
public sealed class ReportTool : Behaviour, IDragHandler
{
    private LayoutElement[] rows = null!;
    private TextLabel titleText = null!;
    private TextLabel statusText = null!;
    private TextLabel sendText = null!;
    private Button sendButton = null!;

    [SetByCode]
    private IBugReportViewModel viewModel = null!;

    /// <summary>The sender's email address. The panel has no input field for it.</summary>
    public string Email { get; set; } = "tester@example.com";

    /// <summary>The height of a row of the panel, as a fraction of the height of the screen.</summary>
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

    protected override void OnStarted() => sendButton.OnClick.Add(Send);

    protected override void OnFrame()
    {
        statusText.Text = $"Status: {StatusText}";
        sendButton.Owner.SetActive(viewModel.Status.Value != ReportStatus.SendingLogs);
        titleText.Color = statusText.Color = Nornal;
        sendText.Color = sendButton.State.HasFlag(ControlState.Pressed) ? Active
            : sendButton.State.HasFlag(ControlState.Hover) ? Hover
            : Nornal;

        // Calculate the height of the rows in each frame, because the screen's height in UI units depends on its aspect ratio.
        float height = Math.Clamp(RelativeHeight, 0, 1) * RectTransform.Parent!.RectTransform.Rect.Height;
        foreach (LayoutElement row in rows) row.PreferredHeight = height;
        titleText.FontSize = statusText.FontSize = sendText.FontSize = Math.Max(1, MathF.Floor(height * 0.75f));
    }

    private void Send()
    {
        viewModel.SetEmail(Email);
        viewModel.SetDescription("This log sent from report tool on custom apk build");
        viewModel.SendLogsForce();
    }
}
