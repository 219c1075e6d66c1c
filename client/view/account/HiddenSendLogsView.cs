namespace Brassfold.Cinderlot.View;

/// <summary>A hidden area of the screen. Pressing it for two seconds opens the bug report.</summary>
public sealed class HiddenSendLogsView : Behaviour, IPointerDownHandler, IPointerUpHandler
{
    private const float HoldTime = 2;

    private IBugReportViewModel viewModel = null!;
    private double? pressedAt;

    [Inject]
    public void Initialize(IBugReportViewModel viewModel) => this.viewModel = viewModel;

    public void OnPointerDown(PointerEvent? pointer) => pressedAt = Time.Real;

    public void OnPointerUp(PointerEvent? pointer)
    {
        if (Time.Real - pressedAt > HoldTime) viewModel.Open();
        pressedAt = null;
    }
}
