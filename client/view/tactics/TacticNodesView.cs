using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tactics;

/// <summary>
/// Lists the rules of a tactic. A hero who fights automatically uses the first rule whose conditions are met. The last row adds a rule.
/// </summary>
public sealed class TacticNodesView : BaseBindableBehaviour
{
    private const int MaxNodes = 10;

    private readonly Dictionary<ITacticNodeViewModel, TacticNodeView> rows = [];

    private TacticNodeView nodeTemplate = null!;
    private SceneObject addNodeItem = null!;
    private TextLabel addNodeLabel = null!;
    private AdvancedButton addNodeButton = null!;
    private ITacticsWindowViewModel window = null!;

    /// <summary>The rows, from top to bottom.</summary>
    public IEnumerable<TacticNodeView> Rows => rows.Values.OrderBy(row => row.Priority);

    public void Initialize(ITacticsWindowViewModel viewModel)
    {
        window = viewModel;
        BindText(addNodeLabel, "bar_charinfo_tactics_addnode");
        addNodeButton.Setup(viewModel.AddNode, SoundManager);
        viewModel.OnNodePriorityChanged += Sort;
        OnUnbind(() => viewModel.OnNodePriorityChanged -= Sort);

        ITacticViewModel? followed = null;
        Bind(viewModel.CurrentTactic, Follow);
        OnUnbind(() => followed?.TacticNodes.UnbindOnCollectionChange(ShowChange));

        void Follow(ITacticViewModel? tactic)
        {
            followed?.TacticNodes.UnbindOnCollectionChange(ShowChange);
            followed = tactic;
            followed?.TacticNodes.BindOnCollectionChange(ShowChange);
            ShowChange(tactic?.TacticNodes ?? (IReadOnlyList<ITacticNodeViewModel>)[]);
        }
    }

    private void ShowChange(IReadOnlyList<ITacticNodeViewModel> nodes)
    {
        foreach (ITacticNodeViewModel gone in rows.Keys.Except(nodes).ToArray())
        {
            rows.Remove(gone, out TacticNodeView? row);
            row!.Owner.Destroy();
        }

        foreach (ITacticNodeViewModel added in nodes.Except(rows.Keys).ToArray())
            rows.Add(added, nodeTemplate.Clone(row => row.Initialize(added, window)));

        addNodeItem.SetActive(nodes.Count < MaxNodes);
        Sort();
    }

    private void Sort()
    {
        foreach (TacticNodeView row in Rows)
        {
            row.Transform.MoveLast();
            row.UpdateChangePriorityButtonsInteractive(up: row.Priority > 1, down: row.Priority < rows.Count);
        }

        addNodeItem.Transform.MoveLast();
    }
}
