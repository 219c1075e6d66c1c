namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IValidationInfosViewModel : IInteractableViewModel
{
    IReadOnlyModelItem<string> CurrentMessage { get; }
    IReadOnlyModelItem<bool> IsPrevInteractable { get; }
    IReadOnlyModelItem<bool> IsNextInteractable { get; }
    IReadOnlyModelItem<bool> IsFocusNodeInteractable { get; }
    IReadOnlyModelItem<string> HeaderText { get; }

    void Prev();
    void Ok();
    void Next();

    /// <summary>Closes the window and scrolls to the node with the error or warning.</summary>
    void FocusNode();
}

/// <summary>Shows the errors or warnings of a quest one by one.</summary>
public sealed class ValidationInfosViewModel : NestedStateMachineViewModel<Editing.IValidationInfosState>, IValidationInfosViewModel
{
    private readonly Editing.IValidationInfosWindowModel window;
    private readonly Editing.IEditor editor;
    private readonly ModelItem<string> currentMessage = new("");
    private readonly ModelItem<bool> isPrevInteractable = new(false);
    private readonly ModelItem<bool> isNextInteractable = new(false);
    private readonly ModelItem<bool> isFocusNodeInteractable = new(false);
    private readonly ModelItem<string> headerText = new("");
    private IValidationInfo[] infos = [];
    private int index;

    public ValidationInfosViewModel(
        IReadOnlyNestedStateMachine stateMachine, Editing.IValidationInfosWindowModel window, Editing.IEditor editor)
        : base(stateMachine)
    {
        this.window = window;
        this.editor = editor;
        Bind(window.CurrentInfos, current =>
        {
            infos = [.. current ?? []];
            Show(0);
        });
        Bind(window.Label, _ => Show(index), invokeOnStart: false);
    }

    public IReadOnlyModelItem<string> CurrentMessage => currentMessage;
    public IReadOnlyModelItem<bool> IsPrevInteractable => isPrevInteractable;
    public IReadOnlyModelItem<bool> IsNextInteractable => isNextInteractable;
    public IReadOnlyModelItem<bool> IsFocusNodeInteractable => isFocusNodeInteractable;
    public IReadOnlyModelItem<string> HeaderText => headerText;

    /// <summary>The node of the current error or warning, or null if there is none or if it has been deleted.</summary>
    private ushort? Node =>
        infos.ElementAtOrDefault(index) is INodeValidationInfo info && editor.Nodes.Any(node => node.Target.LocalID == info.NodeID)
            ? info.NodeID
            : null;

    public void Prev() => Show(index - 1);

    public void Next() => Show(index + 1);

    public void Ok() => window.Close();

    public void FocusNode()
    {
        if (Node is not { } node) return;
        window.Close();
        editor.FocusNode(node);
    }

    private void Show(int index)
    {
        this.index = index;
        currentMessage.Set(infos.ElementAtOrDefault(index)?.Message ?? "No validation info");
        headerText.Set($"{window.Label.Value} [{(infos.Length > 0 ? index + 1 : 0)}/{infos.Length}]");
        isPrevInteractable.Set(index > 0);
        isNextInteractable.Set(index < infos.Length - 1);
        isFocusNodeInteractable.Set(Node is not null);
    }
}
