using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Stands where its view-model says, and asks that to move when it is dragged: within its parent or, if it is the larger one, so that
/// the parent stays covered.
/// </summary>
public sealed class DragableView : BaseBindableBehaviour, IBeginDragHandler, IDragHandler
{
    private IDragableViewModel? viewModel;

    /// <summary>The way from the mouse to its place, in units of its parent: on a zoomed sheet they are no pixels.</summary>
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
