namespace Brassfold.Cinderlot.View;

/// <summary>Passes a click on the cell to its content.</summary>
public sealed class CellContentClickHandlerView : CellContentComponentView<ICellContentClickHandlerViewModel>, IPointerClickHandler
{
    private ICellContentClickHandlerViewModel? content;

    public void OnPointerClick(PointerEvent? pointer)
    {
        // Ignore clicks on a window that is closing. Also ignore the click that is raised when the player releases a cell after holding it.
        if (!CanvasGroup.Locks(this) && Get<CellContentHoldHandlerView>() is not { WasHeld: true }) OnButtonClick();
    }

    public void OnButtonClick()
    {
        PlaySound(ButtonStateSounds.Default.OnSuccess);
        content?.OnClick();
    }

    protected override void OnInitialize(ICellContentClickHandlerViewModel viewModel) => content = viewModel;
}
