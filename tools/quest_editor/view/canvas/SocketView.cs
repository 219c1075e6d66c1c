namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Connects a transition to a node. The user either clicks the socket and then the target node, or drags from the socket to the target
/// node.
/// </summary>
public sealed class SocketView : ButtonView, IBeginDragHandler, IDragHandler, IEndDragHandler
{
    public void OnBeginDrag(PointerEvent pointer) => OnPointerClick(pointer);

    /// <remarks>Does nothing, because the line follows the mouse anyway. Without this method, the user would drag the card.</remarks>
    public void OnDrag(PointerEvent pointer)
    {
    }

    /// <summary>
    /// Connects the transition to the node under the mouse. If there is no other node, the line still follows the mouse, as after a click
    /// on the socket.
    /// </summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        NodeView? card = Stage.Input.HitTest(pointer.Position)?.GetInParents<NodeView>();
        if (card != GetInParents<NodeView>()) card?.Choose();
    }
}
