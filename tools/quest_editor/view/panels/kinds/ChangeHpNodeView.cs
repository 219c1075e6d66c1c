/*
 * Edits the HP value of a node with transitions, checked by FieldRule.Number and not by the
 * PositiveNumber rule.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class ChangeHpNodeView : NodeWithTransitionsView<IChangeHpNodeViewModel>
{
    private FieldView hpInput = null!;

    protected override void Show(IChangeHpNodeViewModel node)
    {
        base.Show(node);
        Connect(hpInput, node.HP, FieldRule.Number("Entity count"), node.SetHP);
    }
}
