namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface ITransitionViewModel : IConditionHolder, INodeViewModelProvider, IContextProviderViewModel, IDisposable
{
    ushort Id { get; }

    /// <summary>Describes the conditions in one line.</summary>
    IReadOnlyModelItem<string> ShortName { get; }

    /// <summary>True while the user is drawing the line of this transition.</summary>
    IReadOnlyModelItem<bool> IsOpen { get; }

    IReadOnlyModelItem<Model.Quests.INode?> TargetNode { get; }

    /// <summary>The node where the transition starts.</summary>
    INodeViewModel Node { get; }

    IReadOnlyModelItemList<IConditionViewModel> Conditions { get; }

    void CreateCondition();
    void Open();
    void Close();
    void Close(INodeViewModel targetNode);
    void Delete();
}

public sealed class TransitionViewModel : BaseBindable, ITransitionViewModel
{
    private readonly Editing.ITransition transition;
    private readonly OrderedDictionary<string, Action> options;
    private readonly ModelItem<string> shortName = new("");
    private readonly ModelItem<bool> isOpen = new(false);
    private readonly MirroredList<ICondition, IConditionViewModel> conditions;
    private readonly BindingGroup first = new();

    public TransitionViewModel(Editing.ITransition transition, INodeViewModel parent)
    {
        this.transition = transition;
        Node = parent;
        options = new() { ["Create condition"] = CreateCondition };
        conditions = Own(new MirroredList<ICondition, IConditionViewModel>(
            transition.Conditions, condition => new ConditionViewModel(condition, this)));
        Own(first);
        BindToChangeCollection(Conditions, FollowFirst);
    }

    public ushort Id => transition.Id;
    public IReadOnlyModelItem<string> ShortName => shortName;
    public IReadOnlyModelItem<bool> IsOpen => isOpen;
    public IReadOnlyModelItem<Model.Quests.INode?> TargetNode => transition.TargetNode;
    public INodeViewModel Node { get; }
    public IReadOnlyModelItemList<IConditionViewModel> Conditions => conditions.Items;
    public IReadOnlyModelItem<bool> IsActive => Node.IsActive;
    public IReadOnlyModelItem<bool> IsInteractive => Node.IsInteractive;
    public IReadOnlyModelItemList<IEvent> Events => Node.Events;

    public void CreateCondition() => transition.CreateCondition();

    public void DeleteCondition(ushort conditionID) => transition.DeleteCondition(conditionID);

    public void Open()
    {
        transition.Open();
        isOpen.Set(true);
    }

    public void Close()
    {
        transition.Close();
        isOpen.Set(false);
    }

    public void Close(INodeViewModel targetNode)
    {
        targetNode.CloseTransition(transition);
        isOpen.Set(false);
    }

    public void Delete() => Node.DeleteTransition(Id);

    public void SendError(string message) => Node.SendError(message);

    public IReadOnlyModelItem<INodeViewModel?> ProvideNodeViewModel(ushort nodeID) => Node.ProvideNodeViewModel(nodeID);

    public IReadOnlyDictionary<string, Action> GetOptions() => options;

    /// <summary>Shows the first condition, and the number of further conditions.</summary>
    private void FollowFirst(IReadOnlyList<IConditionViewModel> all)
    {
        first.Dispose();
        if (all.Count == 0)
        {
            shortName.Set("No conditions");
            return;
        }

        IConditionViewModel condition = all[0];
        first.FollowAll(
            [condition.EventName, condition.EntityID, condition.ConditionType, condition.Value],
            () => shortName.Set($"{condition}{(all.Count > 1 ? $" (+{all.Count - 1})" : "")}"));
    }
}
