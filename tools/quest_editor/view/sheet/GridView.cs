using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>The sheet below the cards: it is dragged to pan, and chosen by a click.</summary>
public sealed class GridView : BaseBindableBehaviour, IMenuButtonHandler
{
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

    public void OnMenuButton(PointerEvent pointer) => viewModel.NewNodePlace = pointer.PointIn(Transform);
}
