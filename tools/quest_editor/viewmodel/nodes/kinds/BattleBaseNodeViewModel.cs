namespace Brassfold.Cinderlot.ViewModel.Quests.Builder;

public interface IBattleBaseNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> BackgroundKey { get; }
    IReadOnlyModelItem<string?> EnrageKey { get; }

    void SetBackgroundKey(string backgroundKey);
    void SetEnrageKey(string enrageKey);

    /// <summary>Adds the two ways out of a fight, the won one first.</summary>
    void CreateDefaultTransitions();
}

/// <summary>A fight. Its ways out are made with it, and there are never others.</summary>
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
