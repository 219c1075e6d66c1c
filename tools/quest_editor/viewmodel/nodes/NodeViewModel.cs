namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface INodeViewModel
    : IContextProviderViewModel, IEventsProvider, INodeViewModelProvider, Editing.IErrorHandler, IDragableViewModel, IDisposable
{
    ushort ID { get; }
    NodeTypeEnum NodeType { get; }

    /// <summary>The stage, name and type of the node, for the title of its card.</summary>
    IReadOnlyModelItem<string> ShortName { get; }

    /// <summary>The most important values of the node, for its card. Most lines start with a label in square brackets.</summary>
    IReadOnlyModelItem<string> ShortContent { get; }

    IReadOnlyModelItem<int> Stage { get; }
    IReadOnlyModelItem<string?> Name { get; }
    IReadOnlyModelItemList<ITransitionViewModel> Transitions { get; }

    /// <summary>Whether the node has been released. Players can be at such a node, so it can no longer be deleted.</summary>
    IReadOnlyModelItem<bool> ReadOnly { get; }

    IReadOnlyModelItem<bool> Legacy { get; }

    void SetStage(int stage);
    void SetName(string name);
    void SetLegacy(bool legacy);
    void CreateTransition();
    void CloseTransition(Editing.ITransition transition);
    void DeleteTransition(ushort id);
}

/// <summary>
/// Provides a node to its card and its panel. While a window is open, changes that are possible for all node types are ignored.
/// </summary>
public class NodeViewModel : BaseBindable, INodeViewModel
{
    private const string SetLegacyOption = "Set legacy";

    private readonly Editing.INode node;
    private readonly IEditorViewModel parent;
    private readonly ModelItem<string> shortName = new("");
    private readonly ModelItem<string> shortContent = new("");
    private readonly MirroredList<Editing.ITransition, ITransitionViewModel> transitions;
    private bool disposed;

    protected NodeViewModel(Editing.INode node, IEditorViewModel parent)
    {
        this.node = node;
        this.parent = parent;
        Options.Add("Delete node", () => parent.DeleteNode(ID));
        Bind(node.Stage, _ => UpdateShortName(), invokeOnStart: false);
        Bind(node.Name, _ => UpdateShortName());
        Bind(node.ReadOnly, UpdateLegacyCommand);
        transitions = Own(new MirroredList<Editing.ITransition, ITransitionViewModel>(
            node.Transitions, transition => new TransitionViewModel(transition, this)));
    }

    public ushort ID => node.Target.LocalID;
    public NodeTypeEnum NodeType => node.Target.NodeType;
    public IReadOnlyModelItem<string> ShortName => shortName;
    public IReadOnlyModelItem<string> ShortContent => shortContent;
    public IReadOnlyModelItem<int> Stage => node.Stage;
    public IReadOnlyModelItem<string?> Name => node.Name;
    public IReadOnlyModelItemList<ITransitionViewModel> Transitions => transitions.Items;
    public IReadOnlyModelItem<bool> ReadOnly => node.ReadOnly;
    public IReadOnlyModelItem<bool> Legacy => node.Legacy;
    public IReadOnlyModelItem<bool> IsActive => parent.IsActive;
    public IReadOnlyModelItem<bool> IsInteractive => parent.IsInteractive;
    public IReadOnlyModelItemList<IEvent> Events => parent.Events;
    public IReadOnlyModelItem<Vector2> Position => node.Position;

    protected OrderedDictionary<string, Action> Options { get; } = [];

    public void SetStage(int stage) => Change(() => node.SetStage(stage));

    public void SetName(string name) => Change(() => node.SetName(name));

    public void SetLegacy(bool legacy) => Change(() =>
    {
        if (ReadOnly.Value) node.SetLegacy(legacy);
    });

    public void CreateTransition() => Change(node.CreateTransition);

    public void CloseTransition(Editing.ITransition transition) => Change(() => transition.Close(node));

    public void DeleteTransition(ushort id) => Change(() => node.DeleteTransition(id));

    public void UpdatePosition(Vector2 position) => Change(() => node.UpdatePosition(position));

    public IReadOnlyDictionary<string, Action> GetOptions() => Options;

    public IReadOnlyModelItem<INodeViewModel?> ProvideNodeViewModel(ushort nodeID) => parent.ProvideNodeViewModel(nodeID);

    public void SendError(string message) => parent.SendError(message);

    public override void Dispose()
    {
        disposed = true;
        base.Dispose();
    }

    /// <summary>Changes the model if the canvas is open and no window covers it.</summary>
    protected void Change(Action change)
    {
        if (disposed) throw new ObjectDisposedException(GetType().Name);
        if (this.TakesInput()) change();
    }

    /// <summary>Sets the text lines of the card, and updates them when one of the sources changes.</summary>
    protected void ShowOnCard(Func<IEnumerable<string>> lines, params ReadOnlySpan<IReadOnlyModelItem> sources)
    {
        foreach (IReadOnlyModelItem source in sources) BindWithoutArgument(source, Update, invokeOnStart: false);
        Update();

        void Update() => shortContent.Set(string.Concat(lines().Select(line => line + "\r\n")));
    }

    protected static string Line(string label, object? value) => $"{Label($"[{label}]")} {value ?? "not set"}";

    protected static string Label(string text) => $"<color=#304766>{text}</color>";

    private void UpdateShortName() =>
        shortName.Set($"[{Stage}] " + (string.IsNullOrEmpty(Name.Value) ? $"{NodeType}Node" : $"{Name} ({NodeType})"));

    private void UpdateLegacyCommand(bool readOnly)
    {
        if (readOnly) Options.TryAdd(SetLegacyOption, () => SetLegacy(true));
        else Options.Remove(SetLegacyOption);
    }
}
