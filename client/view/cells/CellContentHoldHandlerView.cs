namespace Brassfold.Cinderlot.View;

/// <summary>
/// Notifies the content when the player holds the cell. If the player drags, the list around the cell scrolls, and the hold ends.
/// </summary>
public sealed class CellContentHoldHandlerView
    : CellContentComponentView<ICellContentHoldHandlerViewModel>, IPointerDownHandler, IPointerUpHandler
{
    private ICellContentHoldHandlerViewModel? content;
    private bool holding;
    private double pressedSince;

    /// <summary>Seconds after which a press counts as holding.</summary>
    public float TresholdBeforeStartHolding { get; set; } = 0.2f;

    /// <summary>Whether the last press was long enough to count as holding.</summary>
    public bool WasHeld { get; private set; }

    public void OnPointerDown(PointerEvent? pointer)
    {
        if (holding) return;

        pressedSince = Time.Now;
        WasHeld = false;
        holding = content?.HoldIsInteractive.Value == true && !CanvasGroup.Locks(this);
        if (holding) content?.OnHoldBegin();
    }

    public void OnPointerUp(PointerEvent? pointer)
    {
        if (!holding) return;

        holding = false;
        content?.OnHoldEnd();
    }

    protected override void OnInitialize(ICellContentHoldHandlerViewModel viewModel) => content = viewModel;

    protected override void OnHidden() => OnPointerUp(null);

    protected override void OnFrame()
    {
        if (!holding || content?.HoldIsInteractive.Value != true) return;

        // Does not add up the lengths of the frames, because the frame in which the press is reported began before the press. If it was
        // long, a click would count as holding.
        if (Time.Now - pressedSince <= TresholdBeforeStartHolding) return;

        // Restart the progress when the press begins to count as holding. The progress becomes visible only now, and must begin at 0.
        if (!WasHeld) content.OnHoldBegin();
        WasHeld = true;
        content.OnHold();
    }
}
