/*
 * Extends the shared battle panel with a difficulty field, whose text must pass a positive number
 * rule before SetDifficultyID stores it.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class BattleGenNodeView : BattleBaseNodeView<IBattleGenNodeViewModel>
{
    private FieldView difficultyInput = null!;

    protected override void Show(IBattleGenNodeViewModel node)
    {
        base.Show(node);
        Connect(difficultyInput, node.DifficultyID, FieldRule.PositiveNumber("Entity count"), node.SetDifficultyID);
    }
}
