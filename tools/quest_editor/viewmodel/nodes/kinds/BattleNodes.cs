/*
 * Lets the editor show and change battle nodes, enemy stats nodes and health nodes. The properties
 * return the model node's own items and the setters write to the same node, so the view models
 * hold no state that could differ from it. Both battle types share a base that builds the
 * transitions for victory and defeat. The other two derive from NodeWithTransitionsViewModel
 * instead, as their transitions are not fixed by their type.
 */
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

public interface IBattleNodeViewModel : IBattleBaseNodeViewModel
{
    IReadOnlyModelItem<string?> EntityID { get; }

    void SetEntityID(string entityID);
}

public interface IBattleGenNodeViewModel : IBattleBaseNodeViewModel
{
    IReadOnlyModelItem<int> DifficultyID { get; }

    void SetDifficultyID(int difficultyID);
}

/// <summary>A fight. Its ways out are made with it, and there are never others.</summary>
public abstract class BattleBaseNodeViewModel(Editing.IBattleBaseNode node, IEditorViewModel parent)
    : NodeViewModel(node, parent), IBattleBaseNodeViewModel
{
    public IReadOnlyModelItem<string?> BackgroundKey => node.BackgroundKey;
    public IReadOnlyModelItem<string?> EnrageKey => node.EnrageKey;

    public void SetBackgroundKey(string backgroundKey) => node.SetBackgroundKey(backgroundKey);

    public void SetEnrageKey(string enrageKey) => node.SetEnrageKey(enrageKey);

    /// <summary>
    /// Expects a node without transitions: existing ones are not looked for, so a second call would
    /// add another pair. The order of the two calls decides the order in the list.
    /// </summary>
    public void CreateDefaultTransitions()
    {
        AddOutcome(EventID.BattleWin);
        AddOutcome(EventID.BattleLost);
    }

    /// <summary>
    /// Adds one transition with a single new condition that waits for the given event.
    /// </summary>
    private void AddOutcome(IdInfo outcome)
    {
        // The count is the means of telling whether CreateTransition has added anything.
        int before = Transitions.Count;
        CreateTransition();
        // Without this return, a refused creation would make the code below work on an older
        // transition. If the one for defeat were not added, [^1] would still be the one for
        // victory, and that would get the BattleLost condition as well.
        if (Transitions.Count == before) return;

        // The new transition is expected at the end: when the count goes from 0 to 1, [^1] is
        // index 0, and from 1 to 2 it is index 1.
        ITransitionViewModel transition = Transitions[^1];
        transition.CreateCondition();
        // The new condition is likewise taken from the end of its list, so this must directly
        // follow CreateCondition. The event is stored by its local ID, not as an object.
        transition.Conditions[^1].SetEvent(outcome.LocalID);
    }
}

public sealed class BattleNodeViewModel(Editing.IBattleNode node, IEditorViewModel parent) : BattleBaseNodeViewModel(node, parent), IBattleNodeViewModel
{
    public IReadOnlyModelItem<string?> EntityID => node.EntityID;

    public void SetEntityID(string entityID) => node.SetEntityID(entityID);
}

public sealed class BattleGenNodeViewModel(Editing.IBattleGenNode node, IEditorViewModel parent)
    : BattleBaseNodeViewModel(node, parent), IBattleGenNodeViewModel
{
    public IReadOnlyModelItem<int> DifficultyID => node.DifficultyID;

    public void SetDifficultyID(int difficultyID) => node.SetDifficultyID(difficultyID);
}

public interface IEnemyStatsNodeViewModel : INodeViewModel
{
    IReadOnlyModelItem<string?> EntityID { get; }
    IReadOnlyModelItem<int> Cost { get; }

    void SetEntityID(string entityID);
    void SetCost(int cost);
}

public sealed class EnemyStatsNodeViewModel(Editing.IEnemyStatsNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IEnemyStatsNodeViewModel
{
    public IReadOnlyModelItem<string?> EntityID => node.EntityID;
    public IReadOnlyModelItem<int> Cost => node.Cost;

    public void SetEntityID(string entityID) => node.SetEntityID(entityID);

    public void SetCost(int cost) => node.SetCost(cost);
}

public interface IChangeHpNodeViewModel : INodeViewModel
{
    /// <summary>In percent of each hero's full health; below zero it takes.</summary>
    IReadOnlyModelItem<int> HP { get; }

    void SetHP(int hp);
}

public sealed class ChangeHpNodeViewModel(Editing.IChangeHpNode node, IEditorViewModel parent)
    : NodeWithTransitionsViewModel(node, parent), IChangeHpNodeViewModel
{
    public IReadOnlyModelItem<int> HP => node.HP;

    public void SetHP(int hp) => node.SetHP(hp);
}
