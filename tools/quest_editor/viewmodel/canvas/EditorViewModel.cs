/*
 * Mirrors the nodes of the loaded quest as view-models and passes canvas commands on to
 * `Editing.IEditor`. Commands do not touch the mirrored list themselves: the editor changes its
 * model, and the add and remove bindings then call `Add` and `Remove`. Each node is held twice, in
 * `nodes` for display and in `slots` for lookup by id, and both must change together. The canvas
 * also serves as the fallback selection in the shared context.
 */
namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IEditorViewModel
    : Editing.IErrorHandler, INodeViewModelProvider, IEventsProvider, IDragableViewModel, IContextProviderViewModel
{
    event Action<ushort> OnNodeFocused;

    IReadOnlyModelItemList<INodeViewModel> Nodes { get; }

    /// <summary>The position of the next new node. If it is null, the node appears in the centre of the visible area.</summary>
    Vector2? NewNodePosition { get; set; }

    void CreateNode(NodeTypeEnum type);
    void DeleteNode(ushort nodeID);
}

/// <summary>Provides the nodes of the open quest for the canvas.</summary>
public sealed class EditorViewModel : NestedStateMachineViewModel<Editing.IEditorEntryState>, IEditorViewModel
{
    private readonly Editing.IEditor editor;
    private readonly IContextViewModel context;
    private readonly OrderedDictionary<string, Action> options = [];
    /// <summary>
    /// Slots are never removed, only set to null, so whoever observes an id keeps a valid
    /// observable when its node goes and another with that id comes.
    /// </summary>
    private readonly Dictionary<ushort, ModelItem<INodeViewModel?>> slots = [];
    private readonly ModelItemList<INodeViewModel> nodes = [];

    public EditorViewModel(Editing.IEditor editor, IContextViewModel context, IReadOnlyNestedStateMachine stateMachine) : base(stateMachine)
    {
        this.editor = editor;
        this.context = context;
        foreach (NodeTypeEnum type in Enum.GetValues<NodeTypeEnum>()) options.Add($"Create node/{type}", () => CreateNode(type));

        BindToAddItem(editor.Nodes, Add);
        BindToRemoveItem(editor.Nodes, Remove);
        editor.OnQuestLoaded += SelectCanvas;
        // The editor's event would otherwise keep a reference to this view-model and go on
        // selecting it after it is unbound.
        OnUnbind(() => editor.OnQuestLoaded -= SelectCanvas);
    }

    public event Action<ushort> OnNodeFocused
    {
        add => editor.OnNodeFocused += value;
        remove => editor.OnNodeFocused -= value;
    }

    public IReadOnlyModelItemList<INodeViewModel> Nodes => nodes;
    public IReadOnlyModelItemList<IEvent> Events => editor.Events;
    public IReadOnlyModelItem<Vector2> Position => editor.Position;
    public Vector2? NewNodePosition { get; set; }

    public void CreateNode(NodeTypeEnum type)
    {
        if (!this.TakesInput()) return;
        editor.CreateNode(type);

        // Relies on `editor.CreateNode` having run `Add` before it returns, which puts the new
        // view-model last in the list.
        INodeViewModel made = nodes[^1];
        // Panning moves the canvas, so the visible centre lies at the negated offset: with the
        // canvas at (120, -40), the node goes to (-120, 40). Rounding keeps coordinates whole.
        made.UpdatePosition(Vector2.Round(NewNodePosition ?? -Position.Value));
        (made as IBattleBaseNodeViewModel)?.CreateDefaultTransitions();
    }

    public void DeleteNode(ushort nodeID)
    {
        if (this.TakesInput()) editor.DeleteNode(nodeID);
    }

    public void SendError(string message) => editor.SendError(message);

    public IReadOnlyModelItem<INodeViewModel?> ProvideNodeViewModel(ushort nodeID) => NodeSlot(nodeID);

    public void UpdatePosition(Vector2 position) => editor.UpdatePosition(position);

    public IReadOnlyDictionary<string, Action> GetOptions() => options;

    /// <summary>
    /// Selects the canvas when the screen opens. If the user opens the same quest again, the quest is not reloaded, so nothing else would
    /// select the canvas.
    /// </summary>
    protected override void Enter()
    {
        // Any selection other than the quest list is left as it is.
        if (context.Current.Value is ISelectorViewModel) context.Push(this);
    }

    private void SelectCanvas(Editing.IQuest quest) => context.Push(this);

    private ModelItem<INodeViewModel?> NodeSlot(ushort nodeID)
    {
        // An id may be requested before its node exists, for example by a transition to a node
        // added later. The empty slot created here is the one `Add` fills.
        if (!slots.TryGetValue(nodeID, out ModelItem<INodeViewModel?>? slot)) slots[nodeID] = slot = new(null);
        return slot;
    }

    private void Add(Editing.INode node)
    {
        INodeViewModel viewModel = NodeFactory.Create(node, this);
        nodes.Add(viewModel);
        NodeSlot(viewModel.ID).Set(viewModel);
    }

    private void Remove(Editing.INode node)
    {
        // Throws unless exactly one view-model has this id, so ids must be unique within the
        // quest.
        INodeViewModel viewModel = nodes.Single(each => each.ID == node.Target.LocalID);
        nodes.Remove(viewModel);
        NodeSlot(viewModel.ID).Set(null);
        // The selection moves to the canvas before the node is disposed, because a disposed node
        // throws on any further change.
        context.Push(this);
        viewModel.Dispose();
    }
}
