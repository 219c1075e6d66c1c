/*
 * Connects the two key fields that battle panels share, so a derived panel calls base.Show and
 * then adds its own fields.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public abstract class BattleBaseNodeView<T> : NodeView<T> where T : class, IBattleBaseNodeViewModel
{
    private FieldView backgroundKeyInput = null!, enrageKeyInput = null!;

    protected override void Show(T node)
    {
        // FieldRule.Anything is passed for both keys, in place of the Key rule used for ids.
        Connect(backgroundKeyInput, node.BackgroundKey, FieldRule.Anything, node.SetBackgroundKey);
        Connect(enrageKeyInput, node.EnrageKey, FieldRule.Anything, node.SetEnrageKey);
    }
}
