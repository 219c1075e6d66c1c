namespace Brassfold.Cinderlot.View;

/// <summary>Opens the bug report when the player releases this element after pressing it for more than two seconds.</summary>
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
