namespace Brassfold.Cinderlot.View;

/// <summary>Tells the content of a press that lasts. A drag goes to the list around the cell, which ends the press.</summary>
public sealed class CellContentHoldHandlerView
    : CellContentComponentView<ICellContentHoldHandlerViewModel>, IPointerDownHandler, IPointerUpHandler
{
    private ICellContentHoldHandlerViewModel? content;
    private bool holding;
    private float pressedFor;

    /// <summary>In seconds; a shorter press is a tap.</summary>
    public float TresholdBeforeStartHolding { get; set; } = 0.2f;

    /// <summary>Whether the latest press was too long for a tap.</summary>
    public bool WasHeld { get; private set; }

    public void OnPointerDown(PointerEvent? pointer)
    {
        if (holding) return;

        pressedFor = 0;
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

        pressedFor += Time.Delta;
        if (pressedFor <= TresholdBeforeStartHolding) return;

        // The hold is measured from here, so that a tap never shows the beginning of its progress.
        if (!WasHeld) content.OnHoldBegin();
        WasHeld = true;
        content.OnHold();
    }
}
