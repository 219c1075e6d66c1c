/*
 * Edits a menu node: the NPC's id, text key and icon switch, and a list with one row for each
 * option.
 */
using Brassfold.Cinderlot.ViewModel.Quests.Builder;

namespace Brassfold.Cinderlot.View.Quests.Builder.Inspector;

public sealed class MenuNodeView : NodeView<IMenuNodeViewModel>
{
    private FieldView idInput = null!, keyInput = null!;
    private Toggle hasIconTogle = null!;
    private RowsView options = null!;
    private OptionInNodeView optionProto = null!;

    protected override void Show(IMenuNodeViewModel node)
    {
        Connect(idInput, node.NpcId, FieldRule.Key("Npc id"), node.SetNpcId);
        Connect(keyInput, node.NpcKey, FieldRule.Key("Text key"), node.SetNpcKey);
        Connect(hasIconTogle, node.HasNpcIcon, node.SetNpcIcon);
        // Option rows receive the Context and not the node, because their arrow button pushes the
        // option onto it.
        Connect(options, node.Options, optionProto, (row, option) => row.Initialize(option, Context));
    }
}
