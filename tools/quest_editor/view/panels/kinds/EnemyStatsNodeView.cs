/*
 * Edits which entity a stats node refers to and its cost; the id is checked as a key and the cost
 * as a positive number.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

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
