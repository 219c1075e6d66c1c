using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Shows an element at the position of its view-model, and changes this position when the user drags the element. A dragged element stays
/// within its parent or, if it is larger than its parent, keeps the parent covered.
/// </summary>
public sealed class DragableView : BaseBindableBehaviour, IBeginDragHandler, IDragHandler
{
    private IDragableViewModel? viewModel;

    /// <summary>
    /// The distance from the mouse to the element in units of the parent. On a zoomed canvas, these units are not pixels.
    /// </summary>
    private Vector2 grip;

    public void Initialize(IDragableViewModel viewModel)
    {
        this.viewModel = viewModel;
        Bind(viewModel.Position, position => RectTransform.AnchoredPosition = position);
    }

    public void OnBeginDrag(PointerEvent pointer) =>
        grip = RectTransform.AnchoredPosition - (pointer with { Position = pointer.PressPosition }).PointIn(Transform.Parent!);

    public void OnDrag(PointerEvent pointer)
    {
        if (viewModel is not { IsInteractive.Value: true } || Transform.Parent is not RectTransform parent) return;

        Vector2 lower = RectTransform.Pivot * RectTransform.Rect.Size - parent.Rect.Size / 2;
        Vector2 upper = lower + parent.Rect.Size - RectTransform.Rect.Size;
        Vector2 dragged = Vector2.Clamp(grip + pointer.PointIn(parent), Vector2.Min(lower, upper), Vector2.Max(lower, upper));
        viewModel.UpdatePosition(Vector2.Round(dragged));
    }
}
