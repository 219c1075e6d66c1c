using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Stands where its view-model says, and asks that to move when it is dragged: within its parent or, if it is the larger one, so that
/// the parent stays covered.
/// </summary>
public sealed class DragableView : BaseBindableBehaviour, IBeginDragHandler, IDragHandler
{
    private IDragableViewModel? viewModel;

    /// <summary>Where the mouse has brought it. It stands on whole units, which on a scaled display are more than a pixel.</summary>
    private Vector2 dragged;

    public void Initialize(IDragableViewModel viewModel)
    {
        this.viewModel = viewModel;
        Bind(viewModel.Position, position => RectTransform.AnchoredPosition = position);
    }

    public void OnBeginDrag(PointerEvent pointer) => dragged = RectTransform.AnchoredPosition;

    public void OnDrag(PointerEvent pointer)
    {
        if (viewModel is not { IsInteractive.Value: true } || Transform.Parent is not RectTransform parent) return;

        Vector2 lower = RectTransform.Pivot * RectTransform.Rect.Size - parent.Rect.Size / 2;
        Vector2 upper = lower + parent.Rect.Size - RectTransform.Rect.Size;
        dragged += pointer.Delta / GetInParents<Canvas>()!.ScaleFactor;
        dragged = Vector2.Clamp(dragged, Vector2.Min(lower, upper), Vector2.Max(lower, upper));
        viewModel.UpdatePosition(Vector2.Round(dragged));
    }
}
