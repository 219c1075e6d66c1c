namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Where a wire begins. Whoever presses it presses the node next; whoever pulls at it lets go over the node.</summary>
public sealed class SocketView : ButtonView, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public void OnBeginDrag(PointerEvent pointer) => OnPointerClick(pointer);

    /// <remarks>The wire follows the mouse by itself. Without this the card would be dragged.</remarks>
    public void OnDrag(PointerEvent pointer)
    {
    }

    /// <summary>Let go elsewhere, the wire hangs from the mouse as after a press.</summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        NodeView? card = Stage.Input.HitTest(pointer.Position)?.GetInParents<NodeView>();
        if (card != GetInParents<NodeView>()) card?.Choose();
    }
}
