using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class BattleNodeView : NodeView<IBattleNodeViewModel>
{
    private FieldView idInput = null!, backgroundKeyInput = null!, enrageKeyInput = null!;

    protected override void Show(IBattleNodeViewModel node)
    {
        Connect(idInput, node.EntityID, FieldRule.Key("Entity id"), node.SetEntityID);
        Connect(backgroundKeyInput, node.BackgroundKey, FieldRule.Anything, node.SetBackgroundKey);
        Connect(enrageKeyInput, node.EnrageKey, FieldRule.Anything, node.SetEnrageKey);
    }
}

public sealed class BattleGenNodeView : NodeView<IBattleGenNodeViewModel>
{
    private FieldView difficultyInput = null!, backgroundKeyInput = null!, enrageKeyInput = null!;

    protected override void Show(IBattleGenNodeViewModel node)
    {
        Connect(difficultyInput, node.DifficultyID, FieldRule.PositiveNumber("Entity count"), node.SetDifficultyID);
        Connect(backgroundKeyInput, node.BackgroundKey, FieldRule.Anything, node.SetBackgroundKey);
        Connect(enrageKeyInput, node.EnrageKey, FieldRule.Anything, node.SetEnrageKey);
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
        Connect(hpInput, node.HP, FieldRule.Number("Entity count"), node.SetHP);
    }
}
