using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>
/// Represents the canvas behind the cards. The user drags it to scroll, turns the mouse wheel to zoom, and clicks it to select it.
/// </summary>
public sealed class GridView : BaseBindableBehaviour, IMenuButtonHandler, IScrollHandler
{
    private const float SmallestScale = 0.25f;
    private const float ScalePerNotch = 1.2f;

    private IEditorViewModel viewModel = null!;
    private DragableView dragableView = null!;
    private ContextProviderView contextView = null!;

    [Inject]
    public void Initialize(IEditorViewModel viewModel, IContextViewModel context)
    {
        this.viewModel = viewModel;
        dragableView.Initialize(viewModel);
        contextView.Initialize(viewModel, context);
    }

    public void OnMenuButton(PointerEvent pointer) => viewModel.NewNodePosition = pointer.PointIn(Transform);

    /// <summary>Zooms around the mouse pointer.</summary>
    public void OnScroll(PointerEvent pointer)
    {
        Transform zoom = Transform.Parent!;
        Vector2 mouse = pointer.PointIn(zoom);
        float before = zoom.Scale;
        zoom.Scale = Math.Clamp(before * MathF.Pow(ScalePerNotch, pointer.Delta.Y), SmallestScale, 1);
        viewModel.UpdatePosition(Vector2.Round(viewModel.Position.Value + mouse * (before / zoom.Scale - 1)));
    }
}
