namespace Brassfold.Cinderlot.View;

/// <summary>Passes a tap on the cell to its content.</summary>
public sealed class CellContentClickHandlerView : CellContentComponentView<ICellContentClickHandlerViewModel>, IPointerClickHandler
{
    private ICellContentClickHandlerViewModel? content;

    public void OnPointerClick(PointerEvent? pointer)
    {
        // A window that closes can still be seen, and hit, for a moment.
        if (!CanvasGroup.Locks(this) && Get<CellContentHoldHandlerView>() is not { WasHeld: true }) OnButtonClick();
    }

    public void OnButtonClick()
    {
        PlaySound(ButtonStateSounds.Default.OnSuccess);
        content?.OnClick();
    }

    protected override void OnInitialize(ICellContentClickHandlerViewModel viewModel) => content = viewModel;
}
