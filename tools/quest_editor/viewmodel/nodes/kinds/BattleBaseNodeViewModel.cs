namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IBattleBaseNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<string?> EnrageKey { get; }

    void SetBackgroundKey(string backgroundKey);
    void SetEnrageKey(string enrageKey);

    /// <summary>Adds the transitions for victory and defeat, in this order.</summary>
    void CreateDefaultTransitions();
}

/// <summary>Base class of the battle nodes. They have exactly two transitions, which are created together with the node.</summary>
public abstract class BattleBaseNodeViewModel(Editing.IBattleBaseNode node, IEditorViewModel parent)
    : NodeViewModel(node, parent), IBattleBaseNodeViewModel
{
    public IReadOnlyModelItem<string?> BackgroundKey => node.BackgroundKey;
    public IReadOnlyModelItem<string?> EnrageKey => node.EnrageKey;

    public void SetBackgroundKey(string backgroundKey) => node.SetBackgroundKey(backgroundKey);

    public void SetEnrageKey(string enrageKey) => node.SetEnrageKey(enrageKey);

    public void CreateDefaultTransitions()
    {
        AddOutcome(EventID.BattleWin);
        AddOutcome(EventID.BattleLost);
    }

    private void AddOutcome(IdInfo outcome)
    {
        int before = Transitions.Count;
        CreateTransition();
        if (Transitions.Count == before) return;

        ITransitionViewModel transition = Transitions[^1];
        transition.CreateCondition();
        transition.Conditions[^1].SetEvent(outcome.LocalID);
    }
}
