/*
 * Holds the panels for battles, enemy stats and HP changes. The two battle panels inherit the
 * background and enrage fields from a generic base, whose type constraint guarantees that the view
 * model offers both keys. The other two build on NodeWithTransitionsView instead. Each derived
 * Show calls its base first and then connects the fields of its own kind.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public abstract class BattleBaseNodeView<T> : NodeView<T> where T : class, IBattleBaseNodeViewModel
{
    private FieldView backgroundKeyInput = null!, enrageKeyInput = null!;

    protected override void Show(T node)
    {
        Connect(backgroundKeyInput, node.BackgroundKey, FieldRule.Anything, node.SetBackgroundKey);
        Connect(enrageKeyInput, node.EnrageKey, FieldRule.Anything, node.SetEnrageKey);
    }
}

public sealed class BattleNodeView : BattleBaseNodeView<IBattleNodeViewModel>
{
    private FieldView idInput = null!;

    protected override void Show(IBattleNodeViewModel node)
    {
        // Without this call the background and enrage fields would stay unconnected.
        base.Show(node);
        Connect(idInput, node.EntityID, FieldRule.Key("Entity id"), node.SetEntityID);
    }
}

public sealed class BattleGenNodeView : BattleBaseNodeView<IBattleGenNodeViewModel>
{
    private FieldView difficultyInput = null!;

    protected override void Show(IBattleGenNodeViewModel node)
    {
        base.Show(node);
        Connect(difficultyInput, node.DifficultyID, FieldRule.PositiveNumber("Entity count"), node.SetDifficultyID);
    }
}

public sealed class EnemyStatsNodeView : NodeWithTransitionsView<IEnemyStatsNodeViewModel>
{
    private FieldView idInput = null!, costInput = null!;

    protected override void Show(IEnemyStatsNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.EntityID, FieldRule.Key("Entity id"), node.SetEntityID);
        Connect(costInput, node.Cost, FieldRule.PositiveNumber("Entity count"), node.SetCost);
    }
}

public sealed class ChangeHpNodeView : NodeWithTransitionsView<IChangeHpNodeViewModel>
{
    private FieldView hpInput = null!;

    protected override void Show(IChangeHpNodeViewModel node)
    {
        base.Show(node);
        // HP is checked with FieldRule.Number, whereas cost and difficulty use PositiveNumber.
        Connect(hpInput, node.HP, FieldRule.Number("Entity count"), node.SetHP);
    }
}
