/*
 * Extends the shared battle panel with the entity id, after base.Show has connected the background
 * and enrage keys.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class BattleNodeView : BattleBaseNodeView<IBattleNodeViewModel>
{
    private FieldView idInput = null!;

    protected override void Show(IBattleNodeViewModel node)
    {
        base.Show(node);
        Connect(idInput, node.EntityID, FieldRule.Key("Entity id"), node.SetEntityID);
    }
}
