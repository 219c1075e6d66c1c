using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder;

/// <summary>Shows a card for each node of the open quest, and the lines between them.</summary>
public sealed class EditorView : DefaultView
{
    private NodeView proto = null!;
    private RectTransform wires = null!;
    private SceneObject emptyHint = null!;

    private IEditorViewModel viewModel = null!;
    private IContextViewModel context = null!;
    private IReadOnlyDictionary<INodeViewModel, NodeView> cards = null!;

    [Inject]
    public void Initialize(IEditorViewModel viewModel, IContextViewModel context)
    {
        this.viewModel = viewModel;
        this.context = context;
        base.Initialize(viewModel);
        cards = BindViews(viewModel.Nodes, Add);
        BindToChangeCollection(viewModel.Nodes, nodes => emptyHint.SetActive(nodes.Count == 0));
        Bind(context.Current, _ => ShowSelection());
        viewModel.OnNodeFocused += Choose;
        OnUnbind(() => viewModel.OnNodeFocused -= Choose);
    }

    private NodeView Add(INodeViewModel node)
    {
        NodeView card = proto.Clone();
        card.Initialize(node, context, wires);
        card.ShowSelection(context.Current.Value);
        return card;
    }

    /// <summary>Highlights the selected element on all cards. One loop is much faster than a binding for each card and line.</summary>
    private void ShowSelection()
    {
        if (cards is null) return;
        foreach (NodeView card in cards.Values) card.ShowSelection(context.Current.Value);
    }

    /// <summary>
    /// Selects the node to which the canvas has scrolled, for example after a search. While the user draws a transition, this has no
    /// effect, because selecting a node would connect the transition to it.
    /// </summary>
    private void Choose(ushort nodeID)
    {
        if (context.Current.Value is ITransitionViewModel { IsOpen.Value: true }) return;
        if (viewModel.ProvideNodeViewModel(nodeID).Value is { } node) context.Push(node);
    }
}
